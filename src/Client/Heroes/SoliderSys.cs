using SoldierMsg;
using Vantor.Sys.Solider.Data;

namespace Vantor.Sys.Solider;

/// <summary>
/// The system of the player's soldiers. The game has no soldiers yet, so this system isn't registered. HeroId is the soldier's id, Star the level, and
/// BaseId the building's id.
/// </summary>
public sealed partial class SoliderSys : Sys_Singleton<SoliderSys>, ISubSys
{
    private readonly Dictionary<int, SoliderData> SoliderDataList_BySoliderId = [];
    private readonly List<SoliderData> SoliderList = [];

    public SoliderSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnTimerEvent);

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_SOLDIER_INFO.Parser, ON_MSG_DBSERVER_SOLDIER_INFO);
        Hear(MSG_NOTICE_ADD_SOLDIER.Parser, ON_MSG_NOTICE_ADD_SOLDIER);
        Hear(MSG_RESP_SOLDIER_LEVEL_UP.Parser, ON_MSG_RESP_SOLDIER_LEVEL_UP);
        Hear(MSG_RESP_SOLDIER_BIND_BUILDBASE.Parser, ON_MSG_RESP_SOLDIER_BIND_BUILDBASE);
    }

    public void Clear()
    {
        SoliderList.Clear();
        SoliderDataList_BySoliderId.Clear();
    }

    /// <summary>Returns the soldiers that have been upgraded at least once; until then, their level is 0.</summary>
    public List<SoliderData> GetSoliderList() => SoliderList.FindAll(soldier => soldier.Star != 0);

    public SoliderData? GetSoliderDataBySoldierId(int SoldierId) => SoliderDataList_BySoliderId.GetValueOrDefault(SoldierId);

    public SoliderData? GetSoliderDataByBaseId(int BaseId) => SoliderList.Find(soldier => soldier.BaseId == BaseId);

    /// <summary>Completes a soldier's upgrade whose time has come, and tells the server.</summary>
    internal void SoliderUpgradeOver(SoliderData soldier)
    {
        soldier.Star = soldier.Star == 0
            ? SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(soldier.HeroId)?.DefaultStar ?? 1
            : (ushort)(soldier.Star + 1);
        Post(SysMessageTypes.SMT_Solider_UpgradeOver, soldier.HeroId);
        Send(new MSG_REQUEST_SOLDIER_LEVEL_UP_COMPLETE { HeroId = soldier.HeroId });
    }

    /// <summary>Returns the number of figures that represent a soldier of this level, which the table calls Consumption.</summary>
    private static int FiguresOf(int soldier, int level) => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(soldier, level)?.aHeroStarInfo?.Consumption ?? 0;

    private static void LeaveBuilding(SoliderData soldier)
    {
        if (soldier.BaseId > 0)
        {
            SelfSceneController.GetInstance().RemoveSolider(soldier.BaseId, soldier.HeroId);
        }
        soldier.BaseId = 0;
    }

    /// <summary>Completes the upgrades whose time has come. GetLeftUpgradeTime completes an upgrade when no time is left.</summary>
    private void OnTimerEvent(float seconds) => SoliderList.ForEach(static soldier => soldier.GetLeftUpgradeTime());

    private void AddSoldier(SOLDIER_INFO info)
    {
        var soldier = new SoliderData { HeroId = info.HeroId, BaseId = info.BaseId, Star = (ushort)info.Level, _UpgradeTime = (ulong)info.UpgradeEndTime };
        SoliderList.RemoveAll(known => known.HeroId == info.HeroId);
        SoliderList.Add(soldier);
        SoliderDataList_BySoliderId[info.HeroId] = soldier;
    }

    private void ON_MSG_DBSERVER_SOLDIER_INFO(MSG_DBSERVER_SOLDIER_INFO push)
    {
        foreach (var soldier in push.Data)
        {
            AddSoldier(soldier);
        }
        SelfSceneController.GetInstance().ShowSolider();
    }

    private void ON_MSG_NOTICE_ADD_SOLDIER(MSG_NOTICE_ADD_SOLDIER notice)
    {
        foreach (var soldier in notice.Data)
        {
            AddSoldier(soldier);
            if (soldier.BaseId > 0)
            {
                SelfSceneController.GetInstance().AddSolider(soldier.BaseId, soldier.HeroId, (ushort)soldier.Level);
            }
        }
        Post(SysMessageTypes.SMT_Solider_Refresh, 0);
    }

    private void ON_MSG_RESP_SOLDIER_LEVEL_UP(MSG_RESP_SOLDIER_LEVEL_UP reply)
    {
        if (reply.RetCode == 0 && GetSoliderDataBySoldierId(reply.HeroId) is { } soldier)
        {
            soldier.Star = (ushort)reply.Level;
            soldier._UpgradeTime = (ulong)reply.UpgradeEndTime;
            if (soldier.BaseId > 0 && soldier.GetLeftUpgradeTime() == 0 // may complete the upgrade, which adds a star
                && FiguresOf(soldier.HeroId, soldier.Star) > FiguresOf(soldier.HeroId, soldier.Star - 1))
            {
                SelfSceneController.GetInstance().AddSolider(soldier.BaseId, soldier.HeroId, soldier.Star);
            }
        }
        Post(SysMessageTypes.SMT_Solider_UpgradeStar, reply.RetCode, reply.HeroId);
    }

    /// <summary>Puts the soldier on the building. A soldier that stood there leaves it.</summary>
    private void ON_MSG_RESP_SOLDIER_BIND_BUILDBASE(MSG_RESP_SOLDIER_BIND_BUILDBASE reply)
    {
        if (reply.RetCode == 0)
        {
            if (GetSoliderDataByBaseId(reply.BaseId) is { } other && other.HeroId != reply.HeroId)
            {
                LeaveBuilding(other);
            }
            if (GetSoliderDataBySoldierId(reply.HeroId) is { } soldier)
            {
                LeaveBuilding(soldier);
                soldier.BaseId = (ushort)reply.BaseId;
                SelfSceneController.GetInstance().AddSolider(soldier.BaseId, soldier.HeroId, soldier.Star);
            }
        }
        Post(SysMessageTypes.SMT_Solider_Bind, reply.RetCode, reply.HeroId);
    }
}
