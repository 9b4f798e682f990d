// Lists as most panels need them: in pages, a page a partner, rows under each other.
#pragma once

#include "UI/lists/PagedList.h"
#include "UI/lists/RolePages.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZVScroll.h"
#include "UI/lists/ZV_UIIndicator.h"
