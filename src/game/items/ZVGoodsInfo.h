// An item as the database describes it (ZVGoodsConfig::getInfoByItemId), with what its holder knows about it.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// Keeps two groups of data apart: item_ says what kind of item it is, while copies_, gridId_,
// price_ and ingot_ belong to the one who holds the record. Only the first group is wiped by
// clear().
class ZVGoodsInfo : public Object {
public:
    ZVGoodsInfo() = default;
    // Of the holder's numbers only price_ comes from the row; copies_ stays 1, and gridId_ and
    // ingot_ stay 0 until they are set.
    explicit ZVGoodsInfo(Dictionary* row);

    std::string getIconName() const;  // the frame in the sheet getPlistPath(); "" without one
    void clear() { item_ = {}; }      // copies, cell and prices stay

    // For how much.
    void setPrice(int value) { price_ = value; }
    int getIngot() const { return ingot_; }
    void setIngot(int value) { ingot_ = value; }

    // What kind of item it is.
    int getItemId() const { return item_.id; }
    // A reference into this record: setPlistPath() or clear() changes the text behind it, so copy
    // it to keep the old one.
    const std::string& getPlistPath() const { return item_.plist; }
    const std::string& getName() const { return item_.name; }
    void setName(const std::string& text) { item_.name = text; }
    int getTypeId() const { return item_.typeId; }
    void setDescription(const std::string& text) { item_.description = text; }
    int getQuality() const { return item_.quality; }

    // Unused.
    int getCopies() const { return copies_; }
    void setCopies(int value) { copies_ = value; }
    int getGridId() const { return gridId_; }
    void setGridId(int value) { gridId_ = value; }
    int getPrice() const { return price_; }
    void setItemId(int value) { item_.id = value; }
    void setPlistPath(const std::string& text) { item_.plist = text; }
    void setTypeId(int value) { item_.typeId = value; }
    const std::string& getTypeName() const { return item_.typeName; }
    void setTypeName(const std::string& text) { item_.typeName = text; }
    int getMaxRepeatNum() const { return item_.largestStack; }
    void setMaxRepeatNum(int value) { item_.largestStack = value; }
    const std::string& getUsage() const { return item_.usage; }
    void setUsage(const std::string& text) { item_.usage = text; }
    const std::string& getDescription() const { return item_.description; }
    void setQuality(int value) { item_.quality = value; }
    int getRequireLevel() const { return item_.requiredLevel; }
    void setRequireLevel(int value) { item_.requiredLevel = value; }
    // Not 0 when that job may wear it.
    int getequip_job_1() const { return item_.job1; }
    void setequip_job_1(int value) { item_.job1 = value; }
    int getequip_job_2() const { return item_.job2; }
    void setequip_job_2(int value) { item_.job2 = value; }
    int getequip_job_3() const { return item_.job3; }
    void setequip_job_3(int value) { item_.job3 = value; }
    // The jobs go from 3 straight to 5; the constructor reads no "equip_job_4".
    int getequip_job_5() const { return item_.job5; }
    void setequip_job_5(int value) { item_.job5 = value; }
    int getequip_job_6() const { return item_.job6; }
    void setequip_job_6(int value) { item_.job6 = value; }

private:
    // The constructor fills this with designated initialisers, which C++ wants in declaration
    // order, so fields that change places here must do so there too. The defaults matter as well:
    // clear() assigns an empty Item, and a number without a default of its own would break the
    // pattern that 0 means nothing known.
    struct Item {
        int id = 0, typeId = 0, largestStack = 0, quality = 0, requiredLevel = 0;
        std::string plist, name, typeName, usage, description;
        int job1 = 0, job2 = 0, job3 = 0, job5 = 0, job6 = 0;
    };

    int copies_ = 1, gridId_ = 0, price_ = 0, ingot_ = 0;
    Item item_;
};

}  // namespace Zelvan
