// The base of every widget, panel and window: a picture with layout constants by name, touches by panel level, clipped
// children and shading.
#pragma once

#include "UI/widgets/ZVTouchSelector.h"
#include "core/Names.h"
#include "engine/input/TouchDelegate.h"
#include "engine/nodes/Sprite.h"

#include <initializer_list>
#include <string>

namespace engine {
class CallAction;
class Dictionary;
class Label;
}  // namespace engine

namespace Zelvan {

class ZVUIBase : public Sprite, public TouchDelegate, public ZVTouchSelector {
public:
    static constexpr int kind = 3;  // tells widgets from other nodes without a cast

    ZVUIBase();
    ~ZVUIBase() override;
    static ZVUIBase* object();
    static ZVUIBase* createWithSpriteFrame(SpriteFrame* frame);  // null for a null frame

    // Layout constants and properties by name, in one store. config() calls that of its base and then names the
    // constants; this one empties the store. The registry calls it for a new panel; other widgets, and panels that read
    // a constant while they are made, call their own in the constructor.
    virtual void config();
    struct Constant {
        const char* name;
        float value;
    };
    void setConstants(std::initializer_list<Constant> constants);
    float getFloatConfig(const char* name) const;  // missing: 0, and the log tells
    int getIntConfig(const char* name) const;
    void set(Object* object, const char* name);
    Object* get(const char* name) const;
    void del(const char* name);

    // Shows a picture of a sheet; without it the present one stays.
    void set_frame(const std::string& sheet, const std::string& frame);
    // Only the upper part of the picture, this high.
    void setTextureH(float height);
    float textureH() const { return textureHeight_; }

    // The size as it stands in the parent, scale included ...
    Size getSize() const { return boundingBox().size; }
    float getWidth() const { return getSize().width; }
    float getHeight() const { return getSize().height; }
    // ... but what is set is the content size, without it.
    void setWidth(float width) { setContentSize({width, getContentSize().height}); }
    void setHeight(float height) { setContentSize({getContentSize().width, height}); }
    void setContentSize(const Size& size) override;  // update_layout() follows before the next drawing

    // The screen in units of the design, 640 high.
    static Size getVirtualContentSize();

    // Touches. The area is in the widget's own space; an empty one becomes the content at the first touch.
    virtual void setEnableTouch(bool enabled);
    bool getEnableTouch() const { return touchEnabled_; }
    virtual void setTouchPriority(int priority);  // lower is served first
    int getTouchPriority() const { return touchPriority_; }
    virtual void setSwallowsTouches(bool swallows);
    bool getSwallowsTouches() const { return swallowsTouches_; }
    virtual void setTouchArea(const Rect& area) { touchArea_ = area; }
    const Rect& getTouchArea() const { return touchArea_; }
    // The base priority of a kind of widget (UI/Layers.h) at the level of the panel that is being built.
    void changeTouchPriority(int basePriority);
    static int calcTouchPriority(int basePriority);
    static void setUIBaseTouchPriority(int level);

    // Children are drawn and touched within the region only, a rectangle of the widget's own space.
    virtual void setEnableClipping(bool enabled) { clipping_ = enabled; }
    virtual void setClippingRegion(const Rect& region) { clippingRegion_ = region; }

    // Opacity reaches the children while auto alpha is on; the ceiling stays the widget's own.
    void setOpacity(unsigned char opacity) override;
    void setMaxAlpha(unsigned char ceiling);
    void setEnableAutoAlpha(bool enabled) { autoAlpha_ = enabled; }

    // One shading at a time; grey and brightness reach the child widgets.
    void setGrayscale(bool grey);
    bool getGrayscale() const { return grey_; }
    void make_grayscale(bool grey);        // by a grey copy of the widget's picture with all that stands on it
    void setBrightness(float brightness);  // 1: as it is
    // Cuts the widget and what stands in it to the shape of a picture.
    void set_mask(const std::string& sheet, const std::string& frame);
    void set_mask(ZVUIBase* mask);
    ZVUIBase* find_mask_recursive();  // the nearest one, up through the widgets

    void setBackgroundColor(const Color4& color) { backgroundColor_ = color; }

    // Whether a layout around it may place the widget.
    void setAllowLayout(bool allowed) { allowLayout_ = allowed; }
    bool getAllowLayout() const { return allowLayout_; }

    virtual void initControls() {}
    virtual void update_layout() {}
    virtual void cleanUp() {}  // on leaving the scene

    void onEnter() override;
    void onExit() override;
    void visit() override;
    void draw() override;
    bool clipRect(Rect& rect) const override;
    bool touchBegan(Touch* touch) override;
    bool isUnder(Touch* touch) override { return ZVUIBase::touchBegan(touch); }

    // Unused.
    std::string getStringConfig(const char* name) const;
    bool getEnableClipping() const { return clipping_; }
    const Rect& getClippingRegion() const { return clippingRegion_; }
    unsigned char getMaxAlpha() const { return maxAlpha_; }
    bool getIsMaxAlpha() const { return hasMaxAlpha_; }
    bool getEnableAutoAlpha() const { return autoAlpha_; }
    float getBrightness() const { return brightness_; }
    ZVUIBase* getMask() const { return mask_.get(); }
    const Color4& getBackgroundColor() const { return backgroundColor_; }
    void setTouchDebugDrawColor(const Color3& color) { touchDebugColor_ = color; }  // of the area, with setDebugDraw
    const Color3& getTouchDebugDrawColor() const { return touchDebugColor_; }

private:
    enum class Shade : unsigned char { none, grey, bright, masked };

    Object* constant(const char* name) const;
    void registerTouches();
    void shade(Shade shade);
    void showGreyCopy();
    void drawPicture();
    void sendMask(const ZVUIBase& mask);

    Ref<Dictionary> properties_;
    Ref<ZVUIBase> mask_;
    Ref<SpriteFrame> colouredFrame_;  // while a grey copy is shown
    Size colouredSize_;
    Rect touchArea_, clippingRegion_;
    Color4 backgroundColor_{255, 255, 255, 0};
    Color3 touchDebugColor_{0, 255, 0};
    float brightness_ = 1, textureHeight_ = 0;
    int touchPriority_ = 0;
    unsigned char maxAlpha_ = 0;
    Shade shade_ = Shade::none;
    bool hasMaxAlpha_ = false, autoAlpha_ = true, clipping_ = false, touchEnabled_ = false, swallowsTouches_ = true;
    bool allowLayout_ = true, grey_ = false, isGreyCopy_ = false, layoutOld_ = false;
};

}  // namespace Zelvan
