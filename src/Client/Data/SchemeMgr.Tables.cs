using Vantor.Data.Scheme.Info.BattleEvent;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;

namespace Vantor.Data.Scheme.Mgr;

/// <content>
/// The methods with which <c>Loading_GameData</c> sets the start-up tables. Other tables need no method here, because their managers read them.
/// </content>
public sealed partial class SchemeMgr
{
    public void SetHeroInfoList(HeroInfoList table) => aHeroInfoMgr.aHeroInfoList = table;

    public void SetBuildingInfoList(BuildingInfoList table) => aBuildingInfoMgr.aBuildingInfoList = table;

    public void SetSkillInfoList(SkillInfoList table) => aSkillInfoMgr.aSkillInfoList = table;

    public void SetSummonerInfoList(SummonerList table) => aSummonerMgr.aSummonerList = table;

    public void SetBevFileList(BevFile table) => abevListMgr.m_bevFiles = table;

    public void SetAnimModuleInfoList(AnimationModuleRes table) => aAnimModuleResMgr.SetAnimModuleList(table);

    public void SetMapInfoList(MapInfoList table) => aMapInfoMgr.aMapInfoList = table;

    public void SetDungeonInfoList(DungeonInfoList table) => aDungeonInfoMgr.aDungeonInfoList = table;

    public void SetBattleEvents(BattleEventFile table) => aBattleEventMgr.aBattleEventFile = table;

    public void SetPlayInfoList(PlayInfoList table) => aPlayInfoMgr.aPlayInfoList = table;

    public void SetMagicInfoList(MagicInfoList table) => aMagicInfoMgr.SetMagicInfoList(table);

    public void SetaBuffInfoList(BuffInfoList table) => aBuffInfoMgr.aBuffInfoList = table;

    public void SetGuildInfo(GuildInfo table) => GetGuildInfoMgr().aGuildInfo = table;

    public void SetGuildBuildingInfo(GuildBuildingInfoList table) => aGuildBuidingInfoMgr.aGuildBuildingInfoList = table;

    public void SetNpcInfoList(NPCInfoList table) => aNpcInfoMgr.aNPCInfoList = table;

    public void SetItemInfoList(ItemInfoList table) => aItemInfoMgr._ItemInfoList = table;

    public void SetLordMonsterInfoList(LordMonsterInfoList table) => aLordMonsterInfoMgr.aLordMonsterInfoList = table;

    public void SetDungeonSceneInfoList(DungeonSceneInfoList table) => GetDungeonSceneInfoMgr().aDungeonSceneInfoList = table;

    public void SetMapAreaInfoList(MapAreaInfoList table) => GetMapAreaInfoMgr().aMapAreaInfoList = table;

    public void SetMapEventInfoList(MapEventInfoList table) => aMapEventInfoMgr.aMapEventInfoList = table;
}
