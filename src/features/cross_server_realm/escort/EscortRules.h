// The rules of the escort to the west: envoys, the records of those under way, their lanes, prices and awards.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Object;
}

namespace Zelvan::escort {

inline constexpr char sheet[] = "ui_takebible_common";

// Envoys come in grades from 0, the horse, to the monk, whom the golden-horned kings lie in wait for.
inline constexpr int noGrade = -1, monk = 4, grades = 5;
inline constexpr int kingsWaitSeconds = 120, fameLostToKings = 200;
inline constexpr int vipLevelForExtras = 4;  // quick finish, summons and blessing

std::string envoyName(int grade);                                                       // "" for no grade
std::string envoyPicture(int grade, const char* prefix = "", const char* suffix = "");  // the same

// The realm counts envoys from 1, with 0 for none, and wraps the number in a structure.
int envoyNumber(Object* field);
int envoyIndex(int number);  // below 0: none
int gradeOf(Object* field);  // noGrade for all that is none of the five

struct EscortRecord {
    static EscortRecord of(Object* entry);  // of a list of escorts

    int tag = 0;       // the owner's id where the escort runs; by it the notices name it
    int playerId = 0;  // his id on his own server
    int grade = noGrade;
    int startTime = 0, arrivalTime = 0;
    int distance = 0;  // the whole way, in seconds
    int kings = 0;
    bool hasKingTeam = false;

    bool isUnderWay(long long now) const;
    bool meetsKings(long long now) const;
};

// The same on every phone: the start time seeds it.
int laneOf(int startTime, float highestLane, float figureHeight);
float startX(float roadEnd, int distance, long long secondsLeft);

// In ingots: each further 90 minutes of one escort cost more than the last.
long long quickPrice(int timesUsed);
long long finishPrice(int timesUsed, long long secondsLeft);

int incenseBonus(int incenseType, int rulaiLevel);  // percent
int fameWithBonus(int fame, int grade, int bonus);  // unchanged when it has the bonus already
std::string arrivalText(int fame, int coins);

std::string vipRefusal();

}  // namespace Zelvan::escort
