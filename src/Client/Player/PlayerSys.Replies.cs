using AccountMsg;
using PushNotifyMsg;
using Vantor.Controller.Scene;
using Vantor.Net;
using Vantor.Sys.Building;

namespace Vantor.Sys.Player;

/// <summary>What the server tells about the player after the login. Refusals change nothing.</summary>
public sealed partial class PlayerSys
{
    private const int _pictureChanged = 92138;
    private const int _skinChanged = 92701;

    /// <summary>The server's day for which the counters of adverts hold.</summary>
    private ulong LoadDay;

    public void RegisterMessageCallback()
    {
        var net = NetManager.GetInstance();
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_DBSERVER_ROLEINFO), ON_MSG_DBSERVER_ROLEINFO);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_UPDATERESOURCE), ON_MSG_RESP_UPDATERESOURCE);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_UPDATE_ACCOUNT_LEVEL), ON_MSG_UPDATE_ACCOUNT_LEVEL);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_CHANGE_NAME), ON_MSG_RESP_CHANGE_NAME);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_CHANGE_NAME_CHECK), ON_MSG_RESP_CHANGE_NAME_CHECK);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_CHANGE_ACCOUNT_INFO), ON_MSG_RESP_CHANGE_ACCOUNT_INFO);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_POWER), ON_MSG_NOTICE_POWER);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_POWER_RANK_INFO), ON_MSG_RESP_POWER_RANK_INFO);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_QUERY_ROLE_INFO), ON_MSG_RESP_QUERY_ROLE_INFO);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_LOOT_DEFENSE_TIME), ON_MSG_NOTICE_LOOT_DEFENSE_TIME);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_ACTIVE_ISLAND_SKIN), ON_MSG_RESP_ACTIVE_ISLAND_SKIN);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_CHANGE_PUSH_MARK), ON_MSG_RESP_CHANGE_PUSH_MARK);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_ACTIVE_FACE_ID), ON_MSG_RESP_ACTIVE_FACE_ID);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_DBSERVER_AD_INFO), ON_MSG_DBSERVER_AD_INFO);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_AD_WELFARE), ON_MSG_RESP_AD_WELFARE);
    }

    private void ON_MSG_RESP_UPDATERESOURCE(MsgHead head)
    {
        var update = NetManager.ParseProtobuf(head, MSG_RESP_UPDATERESOURCE.Parser);
        var amount = (uint)update.ResValue;
        _PlayerResource[(ResourceType)update.ResType] = amount;
        Post(SysMessageTypes.SMT_PlayerResourceUpdate, update.ResType, amount);
        SelfSceneController.GetInstance().ShowPlayerData();
        BuildingSys.GetInstance().CheckBuildingUpdate(true);
    }

    private void ON_MSG_UPDATE_ACCOUNT_LEVEL(MsgHead head)
    {
        _PlayerData.Level = (int)NetManager.ParseProtobuf(head, MSG_UPDATE_ACCOUNT_LEVEL.Parser).Level;
        Post(SysMessageTypes.SMT_PlayerLevelUpdate, _PlayerData.Level);
        BuildingSys.GetInstance().CheckBuildingUpdate(true);
    }

    private void ON_MSG_RESP_CHANGE_NAME(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_CHANGE_NAME.Parser);
        if (reply.RetCode == 0)
        {
            _PlayerData.Name = reply.Name;
            _PlayerData.ChangeNameTime = (long)Now;
        }
        Post(SysMessageTypes.SMT_PlayerNameUpdate, reply.RetCode);
    }

    private void ON_MSG_RESP_CHANGE_NAME_CHECK(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_CHANGE_NAME_CHECK.Parser);
        Post(SysMessageTypes.SMT_CheckPlayerName, reply.RetCode, reply.Name);
    }

    private void ON_MSG_RESP_CHANGE_ACCOUNT_INFO(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_CHANGE_ACCOUNT_INFO.Parser);
        if (reply.RetCode != 0)
        {
            Loger.LogWarning("MSG_RESP_CHANGE_ACCOUNT_INFO {0} ret_code:{1}", reply.Type, reply.RetCode);
            return;
        }
        var value = reply.Value ?? new();
        switch (reply.Type)
        {
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceId:
                Toast(_pictureChanged);
                _PlayerData.FaceId = value.StringVal;
                Post(SysMessageTypes.SMT_PlayerFaceIdUpdate, 0, reply);
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceFrame:
                _PlayerData.FaceFrame = (int)value.Uint32Val;
                Post(SysMessageTypes.SMT_PlayerFaceFrameUpdate, 0, reply);
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatLanguage:
                ChangeLanguage((int)value.Uint32Val);
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatSkin:
                _PlayerData.SkinId = (int)value.Uint32Val;
                Post(SysMessageTypes.SMT_PlayerSkinIdUpdate, _PlayerData.SkinId);
                Toast(_skinChanged);
                break;
        }
    }

    /// <summary>Every text is read anew, so the game loads again.</summary>
    private static void ChangeLanguage(int language)
    {
        var texts = GameStringMgr.GetInstance();
        if (language != texts.CurLanguageId)
        {
            texts.ChangeLangue(language);
            SysMgr.GetInstance().Reload(false);
        }
    }

    private void ON_MSG_NOTICE_POWER(MsgHead head)
    {
        _PlayerData.PowerData = NetManager.ParseProtobuf(head, MSG_NOTICE_POWER.Parser);
        Post(SysMessageTypes.SMT_PlayerPowerUpdate);
    }

    private void ON_MSG_RESP_POWER_RANK_INFO(MsgHead head) =>
        Post(SysMessageTypes.SMT_PlayerPowerRank, 0, NetManager.ParseProtobuf(head, MSG_RESP_POWER_RANK_INFO.Parser));

    private void ON_MSG_RESP_QUERY_ROLE_INFO(MsgHead head) =>
        Post(SysMessageTypes.SMT_QueryPlayerInfo, 0, NetManager.ParseProtobuf(head, MSG_RESP_QUERY_ROLE_INFO.Parser));

    private void ON_MSG_NOTICE_LOOT_DEFENSE_TIME(MsgHead head)
    {
        _PlayerData.BeAttackedTime = NetManager.ParseProtobuf(head, MSG_NOTICE_LOOT_DEFENSE_TIME.Parser).BeAttackedTime;
        Post(SysMessageTypes.SMT_LootDefenseTime);
    }

    private void ON_MSG_RESP_ACTIVE_ISLAND_SKIN(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_ACTIVE_ISLAND_SKIN.Parser);
        Loger.LogWarning("MSG_RESP_ACTIVE_ISLAND_SKIN {0}", reply);
        if (reply.RetCode == 0)
        {
            _PlayerDataEx.skinInfoDic[(int)reply.ResAttr.KeyId] = reply.ResAttr;
            Post(SysMessageTypes.SMT_PlayerActiveSkin, 0, reply.ResAttr);
        }
    }

    private void ON_MSG_RESP_CHANGE_PUSH_MARK(MsgHead head) =>
        _PlayerData.PushMark = NetManager.ParseProtobuf(head, MSG_RESP_CHANGE_PUSH_MARK.Parser).Mark;

    private void ON_MSG_RESP_ACTIVE_FACE_ID(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_ACTIVE_FACE_ID.Parser);
        Loger.LogWarning("MSG_RESP_ACTIVE_FACE_ID {0}", reply);
        if (reply.RetCode == 0)
        {
            _PlayerDataEx.faceInfoDic[reply.ResAttr.KeyString] = reply.ResAttr;
            Post(SysMessageTypes.SMT_PlayerActiveFace, 0, reply.ResAttr);
        }
    }

    private void ON_MSG_DBSERVER_AD_INFO(MsgHead head)
    {
        _PlayerData.playerAdData = NetManager.ParseProtobuf(head, MSG_DBSERVER_AD_INFO.Parser).AdDatas;
        LoadDay = Now / _secondsADay;
    }

    private void ON_MSG_RESP_AD_WELFARE(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_AD_WELFARE.Parser);
        if (reply.RetCode != 0 || reply.AdType != EM_AD_TYPE.EArenaPointProtect)
        {
            return;
        }
        if (_PlayerData.playerAdData is [var advert, ..])
        {
            advert.DayUseCount++;
            advert.LastUseTime = (long)Now;
        }
        Post(SysMessageTypes.SMT_ADWelfareReturn);
    }

    /// <summary>On a new day the adverts are there again, and at once.</summary>
    private void OnSecond(float elapsed)
    {
        if (_PlayerData.playerAdData is not [var advert, ..] || Now / _secondsADay is var today && LoadDay == today)
        {
            return;
        }
        LoadDay = today;
        advert.DayUseCount = 0;
        advert.LastUseTime = (long)Now - (SchemeMgr.singleton.GetAdInfoMgr().GetAdInfoByType((int)EM_AD_TYPE.EArenaPointProtect)?.cooling ?? 0);
    }
}
