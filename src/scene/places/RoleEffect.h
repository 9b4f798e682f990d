// The shine on a figure that has risen a level, or taken or handed in a quest.
#pragma once

namespace Zelvan {

class ZVRoleSprite;

struct RoleEffect {
    const char* plist;
    const char* sound;
    float seconds;
    int tag;  // among the figure's effects
};

inline constexpr RoleEffect questAccepted{"特效_接受任务.plist", "接到任务音效.mp3", 1.5f, 100};
inline constexpr RoleEffect questCompleted{"特效_完成任务.plist", "完成任务音效.mp3", 1.5f, 101};
inline constexpr RoleEffect levelGained{"特效_升级.plist", "升级音效.mp3", 2, 102};

void playOnRole(ZVRoleSprite* role, const RoleEffect& effect);  // without a figure only the sound

}  // namespace Zelvan
