// Those who walk behind a figure: a partner or a pet. They are figures of the role layer themselves.
#pragma once

#include "engine/objects/Ref.h"
#include "scene/walking/WalkPath.h"

#include <string>
#include <vector>

namespace Zelvan {

class ZVRoleSprite;

class Followers {
public:
    explicit Followers(ZVRoleSprite& leader);
    ~Followers();

    // A partner takes the place of the pet; 0 is none.
    void setPet(int petId);
    void setRole(int roleId);
    int pet() const { return pet_; }
    int role() const { return role_; }

    void add(const std::string& file, const std::string& key);
    void removeAll();
    void removeAll(const std::string& key);
    void removeOne(const std::string& key);
    bool has(const std::string& key) const;

    // The leader sets out on a way of so many seconds.
    void follow(const WalkPath& path, float seconds, bool wasWalking);
    void arrive(Object* follower);
    void halt();  // the leader has stopped on his way

private:
    struct Follower {
        Ref<ZVRoleSprite> figure;
        std::string key;
    };

    Point drawStep() const;
    Point placeBehind(const Point& leaderAt, const Point& step, std::size_t slot) const;

    ZVRoleSprite& leader_;
    std::vector<Follower> line_;
    int pet_ = 0, role_ = 0;
};

}  // namespace Zelvan
