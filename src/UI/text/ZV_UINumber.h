// A number made of pictures of digits.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <array>

namespace Zelvan {

class ZV_UINumber : public ZVUIBase {
public:
    ZV_UINumber();
    ~ZV_UINumber() override;
    static ZV_UINumber* object();

    // Ready-made digits.
    void useFightRes();  // with signs, and negative numbers of their own
    void useRatingRes();
    void useMissionRes();
    void useBoutRes();
    void useStEntranceRes();
    void useStTimeRes();
    void useStDamageRes();
    void useStVoteRes();

    // Frame names with "%d" for the digit.
    void setDigitTemplate(const std::string& sheet, const std::string& frame);
    void setDigitTemplatePositive(const std::string& sheet, const std::string& frame);
    void setDigitTemplateNegtive(const std::string& sheet, const std::string& frame);
    void setSignTemplate(const std::string& sheet, const std::string& plus, const std::string& minus);
    void showSign(bool shown) { signShown_ = shown; }

    // What has no picture is left out.
    void setNumber(int number);
    int getNumber() const;
    void bind(CallAction* changed);  // after every setNumber
    void removeBind() { bind(nullptr); }

private:
    using Digits = std::array<Ref<SpriteFrame>, 10>;
    static Digits load(const std::string& sheet, const std::string& frame);
    SpriteFrame* frameOf(char character, bool negative) const;

    Digits positive_, negative_;
    Ref<SpriteFrame> plus_, minus_;
    Ref<CallAction> changed_;
    bool signShown_ = false;
};

}  // namespace Zelvan
