// Lists as most panels need them: in pages, a page a partner, rows under each other.
#pragma once

#include "UI/PagedList.h"
#include "UI/RolePages.h"
#include "UI/RowList.h"
