#pragma once

#include "engine/enum.h"

namespace game {

/// The attacks of the hero that code or a test calls, spelt as in data: R3 reaches three cells. Every weapon has those
/// before PRIMARY_INDEX_END.
ENUM_LIST(PlayersAbility, NONE, MoveForward, MoveBack, Guard_Hold, Guard_Release, FlickParry, PassiveParry,
          PRIMARY_INDEX_END, YorisiroBlade_Slush1, YorisiroBlade_Slush2, YorisiroBlade_Slush5,
          YorisiroBlade_QuickThrust1, Claymore_Slash1, Claymore_Kick, ShellLance_Jump, WoodSword_Slash1,
          WoodSword_Slash2, WoodSword_Slash5, Catana_RollSlash, Catana_ShellBladeSlash, LargeShied_GuardCounterBash,
          GreatSword_BigSwordSlash, GreatSword_BigMagroSlash, NinjaKote_QQKuruKuruKick, NinjaKote_BladeCatch,
          LongBow_MeteoShoot_R3, LongBow_MeteoShoot_R4, LongBow_ArrowRainShoot, FishingRod_HookR1, FishingRod_HookR2,
          FishingRod_HookR3, WolfCrow_JumpBite, Guitar_Amp)

}  // namespace game
