// What the client can tell by itself about a drop in the formation.
#pragma once

namespace Zelvan {

// A seat on the bench, or one of the nine places.
struct FormationSpot {
    bool isBench = false;
    bool isSealed = false;
    int playerRoleId = 0;  // 0: nobody
};

enum class DropVerdict { refused, mainRoleMustStay, accepted, sentToBench };

// Of a role that is dragged from one spot to another one.
DropVerdict judgeDrop(const FormationSpot& from, const FormationSpot& to, int mainPlayerRoleId);

}  // namespace Zelvan
