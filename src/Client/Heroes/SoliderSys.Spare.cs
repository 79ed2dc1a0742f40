using SoldierMsg;

namespace Vantor.Sys.Solider;

/// <content>These members are ready for use, but nothing calls them yet. In the messages, HeroId is the soldier's id.</content>
public sealed partial class SoliderSys
{
    /// <summary>Requests a soldier's next level, at once or after the time that it takes.</summary>
    public void UpgradeHeroStar(int SoldierId, bool IsImmediate) => SendOnce<MSG_RESP_SOLDIER_LEVEL_UP>(new MSG_REQUEST_SOLDIER_LEVEL_UP { HeroId = SoldierId, IsImmediate = IsImmediate });

    /// <summary>Asks the server to put a soldier on a building.</summary>
    /// <param name="BaseId">Id of the building.</param>
    public void BindSolider(int SoldierId, int BaseId) => Send(new MSG_REQUEST_SOLDIER_BIND_BUILDBASE { HeroId = SoldierId, BaseId = BaseId });
}
