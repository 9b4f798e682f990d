// Member callbacks: which member of a target to call. They are copied, compared and boxed like numbers, and made of
// &Class::member wherever one is taken: schedule(&Panel::tick, 1).
#pragma once

namespace engine {

class Node;
class Object;

template <class... Arguments>
class MemberCall {
public:
    using Member = void (Object::*)(Arguments...);

    MemberCall() = default;
    MemberCall(decltype(nullptr)) {}
    template <class C>
    MemberCall(void (C::*member)(Arguments...)) : member_(static_cast<Member>(member)) {}

    explicit operator bool() const { return member_ != nullptr; }
    bool operator==(const MemberCall&) const = default;

    // The target must be of the class whose member this is. The sanitizer would take a target whose first base is not
    // Object for a wrong one.
    __attribute__((no_sanitize("vptr"))) void operator()(Object* target, Arguments... arguments) const {
        if (target && member_) (target->*member_)(arguments...);
    }

private:
    Member member_ = nullptr;
};

using Call0 = MemberCall<>;
using Call1 = MemberCall<Object*>;
using CallNode = MemberCall<Node*>;
using CallDt = MemberCall<float>;

template <class C, class... Arguments>
MemberCall<Arguments...> fn(void (C::*member)(Arguments...)) {
    return member;
}

}  // namespace engine
