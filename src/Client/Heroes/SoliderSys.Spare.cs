using SoldierMsg;

namespace Vantor.Sys.Solider;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SoliderSys
{
    public void UpgradeHeroStar(int SoldierId, bool IsImmediate) => SendOnce<MSG_RESP_SOLDIER_LEVEL_UP>(new MSG_REQUEST_SOLDIER_LEVEL_UP { HeroId = SoldierId, IsImmediate = IsImmediate });

    public void BindSolider(int SoldierId, int BaseId) => Send(new MSG_REQUEST_SOLDIER_BIND_BUILDBASE { HeroId = SoldierId, BaseId = BaseId });
}
