// The chat button and the news beside it on the main screen.
#pragma once

namespace Zelvan {

class ZV_UIMainNotifyArea {
public:
    virtual ~ZV_UIMainNotifyArea() = default;
    virtual void show_particle(bool show) {}  // something new to read
};

}  // namespace Zelvan
