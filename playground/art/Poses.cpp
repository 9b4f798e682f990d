/*
 * Picks the poses a figure can take from fixed tables, and derives from a pose its frame width and
 * sheet name. The tables are built on the first call and handed out by reference, so nothing is
 * copied. The width share of a posed picture is found through the same choice of table, so its
 * kind and words must be those of its figure.
 */
#include "playground/art/Poses.h"

const std::vector<Pose>& posesOf(const Picture& figure) {
    static const std::vector<Pose> ofPortals = {{"stand", 10, 1.2, {"stand"}}};
    static const std::vector<Pose> ofMounts = {{"stand", 6, 1.4, {"stand"}}, {"walk", 6, 0.6, {"walk"}}};
    static const std::vector<Pose> ofMonsters = {
        {"stand", 6, 1.2, {"stand", "stand_battle", "rest", "stand_ride", "ride_cloud", "fish", "fly", "wolf_stand"}},
        {"walk", 8, 0.7, {"walk", "ride_run", "fly_run", "wolf_walk", "wolf_run"}},
        {"attack", 8, 0.7, {"attack"}},
        {"hit", 4, 0.4, {"beattacked", "squat"}},
        {"fall", 4, 0.5, {"fall"}}};
    static const std::vector<Pose> ofPeople = {
        {"stand", 6, 1.4, {"stand", "ride_cloud", "fly", "fly_run", "wolf_stand"}, 0.7},
        {"guard", 6, 1.0, {"stand_battle"}},
        {"walk", 8, 0.7, {"walk", "wolf_walk", "wolf_run"}},
        {"sit", 4, 1.6, {"rest", "fish"}, 0.7},
        {"ride", 4, 1.0, {"stand_ride", "ride_run"}},
        {"attack", 8, 0.7, {"attack"}},
        {"hit", 4, 0.4, {"beattacked"}},
        {"squat", 3, 0.4, {"squat"}},
        {"fall", 5, 0.5, {"fall"}}};
    // The order decides: a portal stays one even with the word mount, and a mount is one whatever
    // its kind. Kinds not named here get the monsters' poses.
    if (figure.kind == "portal") return ofPortals;
    if (figure.has("mount")) return ofMounts;
    const bool isPerson =
        figure.kind == "man" || figure.kind == "woman" || figure.kind == "elder" || figure.kind == "monkey";
    return isPerson ? ofPeople : ofMonsters;
}

double widthShareOf(const Picture& posed) {
    // A picture without a pose, or with one its table lacks, has the full width.
    for (const Pose& pose : posesOf(posed))
        if (pose.name == posed.pose) return pose.widthShare;
    return 1;
}

int widthOf(const Picture& figure, const Pose& pose) {
    // Cuts the fraction off: a width of 101 at a share of 0.7 gives 70.
    return int(figure.width * pose.widthShare);
}

std::string sheetOf(const Picture& figure, const Pose& pose) {
    return figure.name + "_" + pose.name;
}
