namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SchemeMgr
{
    private EquipmentInfoMgr? aEquipmentInfoMgr;
    private BuildingChangeInfoMgr? _aBuildingChangeInfoMgr;

    /// <summary>Returns the reader and writer of the tables' binary files.</summary>
    public SerializeClass GetSerializeClass() => SerializeClass.GetInstance();

    /// <summary>Returns the table of scripted sequences, in which units act by themselves. Nothing plays them yet.</summary>
    public PlayInfoMgr GetPlayInfoMgr() => aPlayInfoMgr;

    public EquipmentInfoMgr GetEquipmentInfoMgr() => aEquipmentInfoMgr ??= new EquipmentInfoMgr();

    /// <summary>Returns the table of the prices for changing a building into another one.</summary>
    public BuildingChangeInfoMgr GetBuildingChangeInfoMgr() => _aBuildingChangeInfoMgr ??= new BuildingChangeInfoMgr();

    public void SetChatInfoList(ChatInfoList table) => GetChatInfoMgr().aChatInfoList = table;

    public void SetDialogueGroupList(DialogueGroupList table) => GetDialogueInfoMgr().aDialogueGroupList = table;

    public void SetMiniMapInfoList(MiniMapInfoList table) => GetMiniMapInfoMgr().aMiniMapInfoList = table;

    public void SetMapSiegeRewardList(MapSiegeRewardInfoList table) => GetMapSiegeRewardInfoMgr().aInfoList = table;

    public void SetMapSiegeRankdList(MapSiegeRankInfoList table) => GetMapSiegeRankInfoMgr().aInfoList = table;

    public void SetProfileInfoList(ProfileInfoList table) => GetProfileInfoMgr().aProfileInfoList = table;

    public void SetAccumulateSignAwardInfoList(AccumulateSignAwardInfoList table) => GetAccumulateSignAwardInfoMgr().aAccumulateSignAwardInfoList = table;
}
