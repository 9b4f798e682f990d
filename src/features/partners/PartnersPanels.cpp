#include "features/partners/PartnersPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/partners/follow/ZV_UIFollow.h"
#include "features/partners/follow/ZV_UIFollowPage.h"
#include "features/partners/formation/ZV_UIDeploy.h"
#include "features/partners/inheritance/ZV_UIDialogScrollContent.h"
#include "features/partners/inheritance/ZV_UIInherit.h"
#include "features/partners/inheritance/ZV_UIInheritDialog.h"
#include "features/partners/inn/ZV_UIPartnerFlipContentTemplate.h"
#include "features/partners/inn/ZV_UIPartners.h"
#include "features/partners/library/ZV_UILibrary.h"
#include "features/partners/pet/ZV_UIPetAnimal.h"
#include "features/partners/pet/ZV_UIPetAnimalRule.h"
#include "features/partners/powers/ZV_UISuperNatural.h"
#include "features/partners/powers/ZV_UISuperNaturalEquipTemplate.h"
#include "features/partners/research/ZV_ResearchTipWndTemplate.h"
#include "features/partners/research/ZV_UIResearch.h"
#include "features/partners/research/ZV_UIResearchTemplate.h"
#include "features/partners/tribulation/ZV_UIDuJie.h"
#include "features/partners/tribulation/ZV_UIDuJieRolePage.h"

namespace Zelvan {

void registerPartnersPanels() {
    registerPanel<ZV_UIDeploy>(panel::deploy);
    registerPanel<ZV_UIPartners>(panel::partners);
    registerPanel<ZV_UIPartnerFlipContentTemplate>(panel::partnerFlipContentTemplate);
    registerPanel<ZV_UIFollow>(panel::follow);
    registerPanel<ZV_UIFollowPage>(panel::followPage);
    registerPanel<ZV_UIDuJie>(panel::duJie);
    registerPanel<ZV_UIDuJieRolePage>(panel::duJieRolePage);
    registerPanel<ZV_UIInherit>(panel::inherit);
    registerPanel<ZV_UIInheritDialog>(panel::inheritDialog);
    registerPanel<ZV_UIDialogScrollContent>(panel::dialogScrollContent);
    registerPanel<ZV_UIPetAnimal>(panel::petAnimal);
    registerPanel<ZV_UIPetAnimalRule>(panel::petAnimalRule);
    registerPanel<ZV_UIResearch>(panel::research);
    registerPanel<ZV_UIResearchTemplate>(panel::researchTemplate);
    registerPanel<ZV_ResearchTipWndTemplate>(panel::researchTipWndTemplate);
    registerPanel<ZV_UILibrary>(panel::library);
    registerPanel<ZV_UISuperNatural>(panel::superNatural);
    registerPanel<ZV_UISuperNaturalEquipTemplate>(panel::superNaturalEquipTemplate);
}

}  // namespace Zelvan
