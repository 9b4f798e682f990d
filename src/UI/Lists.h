// Lists as most panels need them: in pages, a page a partner, rows under each other.
#pragma once

#include "UI/lists/PagedList.h"
#include "UI/lists/RolePages.h"
#include "UI/lists/RowList.h"
