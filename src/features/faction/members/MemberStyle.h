// The two looks of a member list.
#pragma once

namespace Zelvan {

enum class MemberStyle {
    small,  // another faction's, only to read
    big,    // the player's own, whose rows can be touched
};

constexpr int membersPerPage(MemberStyle style) {
    return style == MemberStyle::big ? 5 : 8;
}

}  // namespace Zelvan
