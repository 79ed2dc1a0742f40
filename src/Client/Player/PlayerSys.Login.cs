using AccountMsg;
using ArenaMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Arena;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Mall;
using Vantor.Sys.WorldMap;

namespace Vantor.Sys.Player;

/// <content>
/// The part of the player's system that handles the player's record, which the server sends at login. It fills the profile, passes the record on to
/// other systems, and opens the island.
/// </content>
public sealed partial class PlayerSys
{
    /// <summary>Id of the player to whom the stored data belongs; 0 before the first login.</summary>
    private ulong _dataOwner;

    /// <summary>The name that a new player has chosen. Sent to the server after the login, then cleared.</summary>
    public string NewName { get; set; } = "";

    private void ON_MSG_DBSERVER_ROLEINFO(MSG_DBSERVER_ROLEINFO role)
    {
        ClearFormerPlayerData(role.UserId);
        StoreProfile(role);
        var language = GameStringMgr.GetInstance().CurLanguageId;
        if (language != role.Language)
        {
            RequestUpdateLanguage((uint)language);
        }
        SetUserId(role.UserId, AssessKey: ""); // nothing reads this key
        MainMapSys.GetInstance().MoveIslandOntoMap(); // a temporary position, until the server reports the real one
        SelfSceneController.GetInstance().ShowPlayerData();
        ResourceBuildingSys.GetInstance().ON_MSG_DBSERVER_ROLEINFO(role);
        ArenaSys.GetInstance().RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaPeak); // loads the points on which GetClassId depends
        BuildingSys.GetInstance().SetBuildQueueExperTime(role.BuildQueueExperTime); // when the extra builder leaves
        MallSys.GetInstance().InitPurchaseHistory(role.RechargeId);
        SceneController.singleton.EnterHome();
        if (NewName != "" && CheckChangeName()) // others keep their name, because another one would cost them an item
        {
            RequestUpdateName(NewName);
        }
        NewName = "";
    }

    /// <summary>
    /// Clears the former player's data if another player has signed in, because the player's record doesn't replace all of it. <see cref="SetUserId"/>
    /// also calls this method, because the server may send some of the new data before the record.
    /// </summary>
    private void ClearFormerPlayerData(ulong newUserId)
    {
        if (newUserId == _dataOwner)
        {
            return;
        }
        _dataOwner = newUserId;
        HeroSys.GetInstance().ClearNewHeroList();
        ActivitySys.GetInstance().ClearPreviousPlayer();
        UserDataManager.GetInstance().TempValueMgr.Clear();
        HuntingOnlineShowOnce = true; // lets the guild hunt show a red dot
        _PlayerResource.ResourceDic.Clear();
        _PlayerData.PowerData = null;
        _PlayerData.playerAdData = null;
        _PlayerData.BeAttackedTime = 0;
        _PlayerData.SkyArenaLowToHigh = false;
        _PlayerData.MapId = 0;
        _PlayerData.MapType = 0;
        _PlayerData.PosX = 0;
        _PlayerData.PosY = 0;
    }

    private void StoreProfile(MSG_DBSERVER_ROLEINFO role)
    {
        for (var type = 0; type < role.Resource.Count; type++)
        {
            _PlayerResource[(ResourceType)type] = (uint)role.Resource[type];
        }
        _PlayerData.Exp = _PlayerResource.Exp;
        _PlayerData.Name = role.Name;
        _PlayerData.Level = (int)role.Level;
        _PlayerData.FaceId = role.FaceId == "" ? "1" : role.FaceId;
        _PlayerData.FaceFrame = role.FaceFrame;
        _PlayerData.ChangeNameTime = role.LastChgNameTime;
        _PlayerData.PlayerOnLineTime = SysMgr.GetInstance().ServerTime_Second;
        _PlayerData.HomeDefStage = Math.Max(role.HomeDefStage, 1);
        _PlayerData.HomeDefRound = role.HomeDefRound;
        _PlayerData.SkinId = (int)role.SkinId;
        _PlayerData.PushMark = role.PushMark;
        _PlayerDataEx.skinInfoDic.Clear();
        foreach (var skin in role.SkinInfo)
        {
            _PlayerDataEx.skinInfoDic[(int)skin.KeyId] = skin;
        }
        SysTimer.GetInstance().AddOneSecondTimer(CheckLookExpiry);
        _PlayerDataEx.faceInfoDic.Clear();
        foreach (var face in role.FaceInfo)
        {
            _PlayerDataEx.faceInfoDic[face.KeyString] = face;
        }
    }
}
