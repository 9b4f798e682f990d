#include "features/story/missions/ZV_UIMissionGuideCell.h"

#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "scene/seams/GuideCell.h"

namespace Zelvan {

ZV_UIMissionGuideCell::ZV_UIMissionGuideCell() {
    ZV_UIMissionGuideCell::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    getButton()->setTouchPriority(touchBase::widget);  // of the scene, behind every panel
    getButton()->setSwallowsTouches(true);
}

ZV_UIMissionGuideCell* ZV_UIMissionGuideCell::object() {
    return autoreleased(new ZV_UIMissionGuideCell);
}

ZVUIBase* ZV_UIMissionGuideCell::create(const GuideCellFace& face, ZVTouchSelector* target) {
    ZV_UIMissionGuideCell* cell = object();
    cell->initControls();
    cell->useGuideBg();
    cell->setName(face.name);
    cell->setMonster(face.town, face.picture);
    cell->getButton()->bindOnTouchWithTarget(target, nullptr);
    return cell;
}

void ZV_UIMissionGuideCell::config() {
    ZV_UIMissionCell::config();
    setConstants({{"width", 141}, {"height", 141}, {"name_y", 50}, {"monster_scale", 2}});
}

void ZV_UIMissionGuideCell::useGuideBg() {
    useBackground("副本对话框_副本_引导.png", "副本对话框_副本_引导_高亮.png");
}

void ZV_UIMissionGuideCell::setMonster(const std::string& town, const std::string& picture) {
    if (town.empty() || picture.empty()) return getMonster()->set_frame(sheet, "副本引导_默认图标.png");
    ZV_UIMissionCell::setMonster(town, picture);
}

}  // namespace Zelvan
