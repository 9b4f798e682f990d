/*
 * Describes a figure's poses to the game: size, footing, timing and sheet of each action.
 * actionFilesOf goes through the poses and has actionOf write one entry for each action that a
 * pose serves. It collects the sheets' names in an index on the way, and turns both into property
 * lists at the end.
 */
#include "playground/art/ActionFile.h"

#include "playground/art/Poses.h"
#include "playground/convert/PropertyListText.h"

using Json = nlohmann::ordered_json;

namespace {
constexpr int heightOfRider = 190, heightOfSaddle = 40;

bool isStoodOn(const Picture& figure) {
    // These carry their rider on a deck, so their y is taken from deckLine and their riders stand.
    return figure.kind == "cloud" || figure.kind == "blade";
}

// From the frame's top. A rider's lie below his frame, which lifts him into the saddle.
int groundOf(const Picture& figure, const Pose& pose) {
    if (isStoodOn(figure)) return int(figure.height * deckLine);
    return int(figure.height * groundLine) + (pose.name == "ride" ? heightOfSaddle : 0);
}

std::string riderOf(const Picture& mount) {
    // The figure's own setting goes before the choice by kind.
    if (const std::string told = mount.setting("rider"); !told.empty()) return told;
    return isStoodOn(mount) ? "ride_cloud" : "ride";
}

// Eighteen fighters must fit on the stage, with room for their names and numbers. A boss stands alone.
double scaleOf(const Picture& figure, const std::string& action) {
    const bool isInBattle = action == "stand_battle" || action == "attack" || action == "beattacked";
    return isInBattle && !figure.name.starts_with("boss_") ? 0.8 : 1;
}

Json actionOf(const Picture& figure, const Pose& pose, double scale) {
    const bool isMount = figure.has("mount");
    const int feet = groundOf(figure, pose);
    // With feet at 200 and scale 0.8 the name is at 147. The shadow follows the figure's own
    // width, not the pose's, and is at least 51 each way: width 100 gives 51 and 51, width 300
    // gives 120 and 100.
    Json box = {{"width", widthOf(figure, pose)},
                {"height", figure.height},
                {"x", widthOf(figure, pose) / 2},
                {"y", feet},
                {"namey", isMount ? heightOfRider : int(feet * 0.92 * scale)},
                {"shadowx", std::max(51, figure.width * 2 / 5)},
                {"shadowy", std::max(51, figure.width / 3)}};
    // The blow falls halfway through: after 0.5 seconds of a pose that lasts 1.
    if (pose.name == "attack") box["actiontime"] = pose.seconds / 2;
    // Only a setting of "0" turns the face to 0; one that is missing counts as 1.
    Json action = {{"scale", scale},
                   {"duration", pose.seconds},
                   {"face", figure.setting("face") == "0" ? 0 : 1},
                   {"attrs", box},
                   {"actionplist", sheetOf(figure, pose) + ".plist"}};
    if (isMount) action["role_action"] = riderOf(figure);
    return action;
}
}  // namespace

std::map<std::string, std::string> actionFilesOf(const Picture& figure) {
    Json file, index;
    for (const Pose& pose : posesOf(figure)) {
        // The scale is asked for by action, not by pose, since one pose may serve actions both in
        // and out of battle.
        for (const std::string& name : pose.actions)
            file["action"][name] = actionOf(figure, pose, scaleOf(figure, name));
        index[sheetOf(figure, pose) + ".plist"] = Json::object();
    }
    for (const char* key : {"head", "dialog", "origin_name", "shop_name"})
        if (const std::string value = figure.setting(key); !value.empty()) file[key] = value;
    std::map<std::string, std::string> files = {{figure.name + ".plist", propertyListOf(file)}};
    // The prefix is cut off, so boss_x gets actors_x.plist. Figures with other names get no index,
    // and two that differ only in prefix would share that file name.
    for (const std::string start : {"role_", "monster_", "boss_"})
        if (figure.name.starts_with(start))
            files["actors_" + figure.name.substr(start.size()) + ".plist"] = propertyListOf(index);
    return files;
}
