// The push button: a picture for each of its two looks, perhaps a caption, and a report for every kind of touch.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "core/ZVTimeCounter.h"
#include "engine/objects/Call.h"

#include <functional>

namespace Zelvan {

class ZVButton : public ZVUIBase {
public:
    ZVButton();
    static ZVButton* object();

    // The button takes the size of the normal picture. Without a second picture both looks are the same; without the
    // first nothing changes.
    void setFrame(const std::string& sheet, const std::string& normalFrame, const std::string& selectedFrame = "");
    void clear();  // no pictures
    void setString(const std::string& text, float fontSize);
    Label* getString() const { return label_; }
    void setTouchSize(const Size& size) { setTouchArea(Rect({}, size)); }
    void setTouchScale(float heightFactor, float widthFactor);  // centred

    void switchState();  // to the other look
    bool getStateNormal() const { return normal_; }

    // Reports. The tag and the data tell the buttons of one panel apart. Without a target they go to the parent, if
    // that is a touch selector, and to nobody further up. Targets are not held.
    int getTouchTag() const { return touchTag_; }
    void setTouchTag(int tag) { touchTag_ = tag; }
    void bindOnTouch(Object* data = nullptr) { bind(tap, data); }
    void bindOnTouchWithTarget(ZVTouchSelector* target, Object* data);
    void bindOnTouchWithTarget(ZVTouchSelector* target, Object* data, int tag);
    void bindOnTouchWithTargetEx(Object* target, Object* object, Call1 member);  // a member of any object
    // Always to the parent; a cancelled touch too.
    void bindOnBegin(Object* data = nullptr) { bind(begin, data); }
    // A single tap is then reported 0.3 s later, when no second one has come.
    void bindDBOnTouch(Object* data = nullptr) { bind(doubleTap, data); }
    void bindDBOnTouchWithTarget(ZVTouchSelector* target, Object* data);
    void bindLongTouchWithTarget(ZVTouchSelector* target, Object* data);
    void setContinuousInterval(float seconds) { continuousInterval_ = seconds; }  // reports on while held; 0: once
    void removeData();  // forgets all data and takes no more touches
    // What a tap may do (UI/controls/SecondTap.h)
    void setTakesQuickTaps() { takesQuickTaps_ = true; }  // each is meant, whatever has come there since the last one
    void setNeedsReading() { needsReading_ = true; }      // it leaves, stops or throws away something
    void setCloses() { closes_ = needsReading_ = true; }  // a window, and then perhaps the next one
    void standsForNew(bool isSeenAtOnce = false);         // now it does something else, which must be read first
    void standsFor(int what);  // so it is when this changes: a player, a thing, a state; 0: none yet

    // A control that rests takes no touch.
    bool isResting();
    void restWhile(std::function<bool()> isAwaiting);  // the server's answer; a sign on it shows that

    // Runs what a touch of this control leads to: at once, or after the question that it has opened.
    void act(const std::function<void()>& work);
    static ZVButton* acting();  // the control whose touch leads to what happens just now, or null
    // What the acting one does can't go on yet. It rests, and then does it all anew, from the top: when that is soon
    // and the player has touched nothing else.
    static void putOffWhile(std::function<bool()> isAwaiting);
    static constexpr float patience = 2;  // seconds; after that nobody expects that his touch still acts
    bool isPutOff() const { return putOff_ != nullptr; }

    void visit() override;
    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

protected:
    void executeOnTouch(float);  // the tap has happened
    bool justReleased();
    bool isHit(Touch* touch);            // by a finger whose way counts from here
    bool leavesTap(Touch* touch) const;  // too far for a tap

    ZVTimeCounter releaseTimer_;
    bool moved_ = false;

private:
    enum Event { tap, begin, doubleTap, longTap, events };

    void bind(Event event, Object* data);
    WeakSelector receiverOf(Event event) const;
    void report(Event event, WeakSelector::Event call);
    bool isSecondTap();
    void endDoubleTap();
    void onTouchBeginCancel();
    void spring();
    void update_continuous_interval(float);
    void actAtOnce(const std::function<void()>& work);
    bool isAwaiting();
    bool needsReading() const;
    void beginAnew(float);
    Sprite* addLook(SpriteFrame* frame, int tag);

    int touchTag_ = 0, standsFor_ = 0;
    Ref<Object> data_[events];
    bool bound_[events] = {};
    WeakSelector targets_[events];
    Weak<Object> memberTarget_;
    Ref<Object> memberObject_;
    Call1 member_;
    Sprite *normalSprite_ = nullptr, *selectedSprite_ = nullptr;  // children
    Label* label_ = nullptr;                                      // child
    ZVTimeCounter doubleTapTimer_, holdTimer_, deedTimer_;
    Point touchedAt_, stoodAt_;  // when the finger came, on the screen
    float continuousInterval_ = 0;
    long long seenFrom_ = 0, lastSeen_ = 0;  // microseconds; a frame's number
    Node* waitingSign_ = nullptr;            // child
    std::function<bool()> awaits_;
    std::function<void()> putOff_;
    bool normal_ = true, pressed_ = false, repeated_ = false, takesQuickTaps_ = false, closes_ = false,
         needsReading_ = false;
};

}  // namespace Zelvan
