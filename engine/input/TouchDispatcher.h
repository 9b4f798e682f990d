// Offers each touch to the registered delegates: lowest priority number first, then ancestors before their
// descendants, then what is drawn in front.
#pragma once

#include <vector>

namespace engine {

struct Point;
class TouchDelegate;

class TouchDispatcher {
public:
    // A swallowing claim ends the offer. Adding again only changes the values.
    static void add(TouchDelegate* delegate, int priority, bool swallows);
    static void remove(TouchDelegate* delegate);
    static void setPriority(TouchDelegate* delegate, int priority);

    // While set no new touch begins; running ones go on. It clears itself when no touch is left.
    static void setMultiTouchLock(bool locked);

    static std::vector<TouchDelegate*> claimants(int finger);  // of a touch that has begun and not ended

private:
    friend class Director;
    friend class Input;
    friend class TouchDelegate;
    static void handle(int phase, int id, const Point& inView);
    static void cancelAll();
    static void forget(TouchDelegate* delegate);  // it dies
    static void forgetNodes();
};

}  // namespace engine
