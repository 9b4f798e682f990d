#include "UI/widgets/ZVUIBase.h"

#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/widgets/GreyPicture.h"
#include "UI/widgets/SheetFrame.h"
#include "UI/widgets/ZVShader.h"
#include "core/Values.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/drawing/Draw.h"
#include "engine/drawing/GL.h"
#include "engine/drawing/Scissor.h"
#include "engine/drawing/ShaderProgram.h"
#include "engine/drawing/Shaders.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Texture.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Application.h"
#include "engine/platform/Log.h"

#include <algorithm>
#include <cstdlib>
#include <typeinfo>
#include <utility>

namespace Zelvan {

namespace {
int levelOffset = 1;  // until the first panel opens
int masksInUse = 0;   // spares all others the search

template <class Change>
void forChildWidgets(const ZVUIBase* parent, Change change) {
    for (Node* child : parent->getChildren())
        if (auto* widget = dynamic_cast<ZVUIBase*>(child)) change(widget);
}
}  // namespace

ZVUIBase::ZVUIBase() {
    setKind(kind);
    changeTouchPriority(touchBase::widget);
}

ZVUIBase::~ZVUIBase() {
    if (mask_) --masksInUse;
}

ZVUIBase* ZVUIBase::object() {
    return autoreleased(new ZVUIBase);
}

ZVUIBase* ZVUIBase::createWithSpriteFrame(SpriteFrame* frame) {
    ZVUIBase* widget = object();
    return widget->init(frame) ? widget : nullptr;
}

// Constants and properties

void ZVUIBase::config() {
    if (properties_) properties_->clear();
}

void ZVUIBase::setConstants(std::initializer_list<Constant> constants) {
    for (const Constant& constant : constants) set(box(constant.value), constant.name);
}

Object* ZVUIBase::constant(const char* name) const {
    Object* value = get(name);
    if (!value) log("Missing constant: %s of %s", name, typeid(*this).name());
    return value;
}

float ZVUIBase::getFloatConfig(const char* name) const {
    return numOf<float>(constant(name));
}

int ZVUIBase::getIntConfig(const char* name) const {
    return numOf(constant(name));
}

std::string ZVUIBase::getStringConfig(const char* name) const {
    return textOf(get(name));
}

void ZVUIBase::set(Object* object, const char* name) {
    if (!object || !name) return;
    if (!properties_) properties_ = make<Dictionary>();
    properties_->set(object, name);
}

Object* ZVUIBase::get(const char* name) const {
    return properties_ ? properties_->get(name) : nullptr;
}

void ZVUIBase::del(const char* name) {
    if (properties_) properties_->remove(name);
}

// Picture and size

void ZVUIBase::set_frame(const std::string& sheet, const std::string& frame) {
    if (SpriteFrame* found = sheetFrame(sheet, frame)) setDisplayFrame(found);
}

void ZVUIBase::setTextureH(float height) {
    textureHeight_ = height;
    const Rect& shown = getPictureRect();
    setPictureRect({shown.origin, {shown.size.width, height}});
}

void ZVUIBase::setContentSize(const Size& size) {
    Sprite::setContentSize(size);
    layoutOld_ = true;
}

Size ZVUIBase::getVirtualContentSize() {
    return {Director::getWindowSize().width / uiScale(), designHeight};
}

// Touches

void ZVUIBase::setUIBaseTouchPriority(int level) {
    levelOffset = std::max(level, 1) * touchBase::levelStep;
}

int ZVUIBase::calcTouchPriority(int basePriority) {
    const int distance = std::abs(basePriority) + levelOffset;
    return basePriority > 0 ? distance : -distance;
}

void ZVUIBase::changeTouchPriority(int basePriority) {
    setTouchPriority(calcTouchPriority(basePriority));
}

void ZVUIBase::setEnableTouch(bool enabled) {
    if (isRunning() && touchEnabled_) TouchDispatcher::remove(this);
    touchEnabled_ = enabled;
    if (isRunning()) registerTouches();
}

void ZVUIBase::setTouchPriority(int priority) {
    touchPriority_ = ZVUIController::touchPriorityIn(this, priority);
    if (isRunning() && touchEnabled_) TouchDispatcher::setPriority(this, touchPriority_);
}

void ZVUIBase::setSwallowsTouches(bool swallows) {
    swallowsTouches_ = swallows;
    if (isRunning()) registerTouches();
}

void ZVUIBase::registerTouches() {
    if (touchEnabled_) TouchDispatcher::add(this, touchPriority_, swallowsTouches_);
}

bool ZVUIBase::touchBegan(Touch* touch) {
    if (touchArea_ == Rect()) touchArea_ = Rect({}, getContentSize());
    return ZVEngineExtends::Node_CheckTouch(this, touchArea_, touch);
}

void ZVUIBase::onEnter() {
    setTouchPriority(touchPriority_);
    Sprite::onEnter();
    registerTouches();
}

void ZVUIBase::onExit() {
    if (touchEnabled_) TouchDispatcher::remove(this);
    cleanUp();
    Sprite::onExit();
}

// Shading

void ZVUIBase::setOpacity(unsigned char opacity) {
    if (autoAlpha_)
        for (Node* child : getChildren())
            if (auto* tinted = dynamic_cast<ColorNode*>(child)) tinted->setOpacity(opacity);
    Sprite::setOpacity(hasMaxAlpha_ ? std::min(opacity, maxAlpha_) : opacity);
}

void ZVUIBase::setMaxAlpha(unsigned char ceiling) {
    if (autoAlpha_) forChildWidgets(this, [=](ZVUIBase* child) { child->setMaxAlpha(ceiling); });
    hasMaxAlpha_ = true;
    maxAlpha_ = ceiling;
}

void ZVUIBase::setGrayscale(bool grey) {
    if (grey == grey_) return;
    if (isGreyCopy_) return make_grayscale(false);
    grey_ = grey;
    shade(grey ? Shade::grey : Shade::none);
    forChildWidgets(this, [=](ZVUIBase* child) { child->setGrayscale(grey); });
}

void ZVUIBase::setBrightness(float brightness) {
    if (brightness == brightness_) return;
    brightness_ = brightness;
    shade(Shade::bright);
    forChildWidgets(this, [=](ZVUIBase* child) { child->setBrightness(brightness); });
}

// A widget without its program stays as it is.
void ZVUIBase::shade(Shade shade) {
    constexpr const char* programs[] = {Shaders::standard, ZVShader::grey, ZVShader::bright, ZVShader::masked};
    ShaderProgram* program = ZVShader::_instance()->programForKey(programs[int(shade)]);
    if (!program) return;
    setShader(program);
    shade_ = shade;
}

void ZVUIBase::make_grayscale(bool grey) {
    if (grey == grey_) return;
    if (grey) return showGreyCopy();
    if (!isGreyCopy_) return setGrayscale(false);
    setDisplayFrame(std::exchange(colouredFrame_, nullptr).get());
    setContentSize(colouredSize_);
    grey_ = isGreyCopy_ = false;
}

void ZVUIBase::showGreyCopy() {
    // The copy is scaled with the widget, so it is taken at full size.
    const float scaleX = getScaleX(), scaleY = getScaleY();
    setScaleX(1);
    setScaleY(1);
    SpriteFrame* copy = SpriteFrame::create(greyPicture(this));
    setScaleX(scaleX);
    setScaleY(scaleY);
    if (!copy) return;
    colouredSize_ = getContentSize();
    colouredFrame_ = getDisplayFrame();
    setDisplayFrame(copy);
    grey_ = isGreyCopy_ = true;
}

void ZVUIBase::set_mask(const std::string& sheet, const std::string& frame) {
    ZVUIBase* mask = object();
    mask->set_frame(sheet, frame);
    mask->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    set_mask(mask);
}

void ZVUIBase::set_mask(ZVUIBase* mask) {
    const Ref<ZVUIBase> old = std::exchange(mask_, mask);
    masksInUse += (mask ? 1 : 0) - (old ? 1 : 0);
    if (old) old->removeFromParent();
    if (!mask) return;
    mask->setVisible(false);
    addChild(mask, layer::mask);
}

ZVUIBase* ZVUIBase::find_mask_recursive() {
    if (!masksInUse) return nullptr;
    for (ZVUIBase* widget = this; widget; widget = dynamic_cast<ZVUIBase*>(widget->getParent()))
        if (widget->mask_) return widget->mask_.get();
    return nullptr;
}

// Drawing

bool ZVUIBase::clipRect(Rect& rect) const {
    if (clipping_) rect = clippingRegion_;
    return clipping_;
}

void ZVUIBase::visit() {
    if (layoutOld_) update_layout();
    layoutOld_ = false;  // a size that the layout itself changed needs no second one
    if (!clipping_ || !isVisible()) return Sprite::visit();
    const float scale = contentScaleFactor();
    const Point corner = toWorld(clippingRegion_.origin) * scale;
    const float width = clippingRegion_.size.width * ZVEngineExtends::Node_ScaleOnScreenX(this) * scale;
    const float height = clippingRegion_.size.height * ZVEngineExtends::Node_ScaleOnScreenY(this) * scale;
    Scissor::push(int(corner.x), int(corner.y), int(width), int(height));
    Sprite::visit();
    Scissor::pop();
}

void ZVUIBase::draw() {
    if (backgroundColor_.a) Draw::rect(Rect({}, getContentSize()), backgroundColor_);
    if (getTexture() && getOpacity()) drawPicture();
    if (isDebugDraw()) Draw::outline(touchArea_, touchDebugColor_);
}

void ZVUIBase::drawPicture() {
    const ZVUIBase* mask = find_mask_recursive();
    if (mask && shade_ != Shade::masked) shade(Shade::masked);
    if (!mask && shade_ == Shade::masked) shade(grey_ ? Shade::grey : brightness_ != 1 ? Shade::bright : Shade::none);
    // Batches share their uniforms, so those who have some draw alone.
    if (shade_ == Shade::masked)
        sendMask(*mask);
    else if (shade_ == Shade::bright)
        getShader()->setUniform("f_brightness", brightness_);
    else
        return Sprite::draw();
    Draw::quadAlone(quad(), getTexture(), getBlendFunc(), getShader());
}

void ZVUIBase::sendMask(const ZVUIBase& mask) {
    const Quad& shape = mask.quad();
    const Vertex* corners[] = {&shape.bottomLeft, &shape.topRight};
    float places[6] = {}, textures[4];
    for (int i = 0; i < 2; ++i) {
        const Point place = toLocal(mask.toWorld({corners[i]->x, corners[i]->y}));
        places[i * 3] = place.x;
        places[i * 3 + 1] = place.y;
        textures[i * 2] = corners[i]->u;
        textures[i * 2 + 1] = corners[i]->v;
    }
    ShaderProgram* program = getShader();
    program->setUniform3("u_mask_coord_sp", places, 2);
    program->setUniform2("u_mask_coord_tex", textures, 2);
    program->setUniform("u_mask_texture", 1);
    GL::bindTexture(mask.getTexture() ? mask.getTexture()->glName() : 0, 1);
}

}  // namespace Zelvan
