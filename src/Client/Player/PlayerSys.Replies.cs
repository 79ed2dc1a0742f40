using AccountMsg;
using PushNotifyMsg;
using Vantor.Sys.Building;

namespace Vantor.Sys.Player;

/// <content>
/// The part of the player's system that handles the server's messages after the login. Refused requests change nothing, unless noted
/// otherwise.
/// </content>
public sealed partial class PlayerSys
{
    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ROLEINFO.Parser, ON_MSG_DBSERVER_ROLEINFO);
        Hear(MSG_RESP_UPDATERESOURCE.Parser, ON_MSG_RESP_UPDATERESOURCE);
        Hear(MSG_UPDATE_ACCOUNT_LEVEL.Parser, ON_MSG_UPDATE_ACCOUNT_LEVEL);
        Hear(MSG_RESP_CHANGE_NAME.Parser, ON_MSG_RESP_CHANGE_NAME);
        Hear(MSG_RESP_CHANGE_NAME_CHECK.Parser, ON_MSG_RESP_CHANGE_NAME_CHECK);
        Hear(MSG_RESP_CHANGE_ACCOUNT_INFO.Parser, ON_MSG_RESP_CHANGE_ACCOUNT_INFO);
        Hear(MSG_NOTICE_POWER.Parser, ON_MSG_NOTICE_POWER);
        Hear(MSG_RESP_POWER_RANK_INFO.Parser, ON_MSG_RESP_POWER_RANK_INFO);
        Hear(MSG_RESP_QUERY_ROLE_INFO.Parser, ON_MSG_RESP_QUERY_ROLE_INFO);
        Hear(MSG_NOTICE_LOOT_DEFENSE_TIME.Parser, ON_MSG_NOTICE_LOOT_DEFENSE_TIME);
        Hear(MSG_RESP_ACTIVE_ISLAND_SKIN.Parser, ON_MSG_RESP_ACTIVE_ISLAND_SKIN);
        Hear(MSG_RESP_CHANGE_PUSH_MARK.Parser, ON_MSG_RESP_CHANGE_PUSH_MARK);
        Hear(MSG_RESP_ACTIVE_FACE_ID.Parser, ON_MSG_RESP_ACTIVE_FACE_ID);
        Hear(MSG_DBSERVER_AD_INFO.Parser, ON_MSG_DBSERVER_AD_INFO);
        Hear(MSG_RESP_AD_WELFARE.Parser, ON_MSG_RESP_AD_WELFARE);
        Hear(MSG_RESP_RESOURCE_TRANSFER.Parser, static _ => { }); // without a handler, SendOnce would never allow the next request
    }

    private void ON_MSG_RESP_UPDATERESOURCE(MSG_RESP_UPDATERESOURCE update)
    {
        var amount = (uint)update.ResValue;
        _PlayerResource[(ResourceType)update.ResType] = amount;
        Post(SysMessageTypes.SMT_PlayerResourceUpdate, update.ResType, amount);
        SelfSceneController.GetInstance().ShowPlayerData();
        BuildingSys.GetInstance().CheckBuildingUpdate(post: true); // marks the buildings that can be upgraded now
    }

    private void ON_MSG_UPDATE_ACCOUNT_LEVEL(MSG_UPDATE_ACCOUNT_LEVEL push)
    {
        _PlayerData.Level = (int)push.Level;
        Post(SysMessageTypes.SMT_PlayerLevelUpdate, _PlayerData.Level);
        BuildingSys.GetInstance().CheckBuildingUpdate(post: true);
    }

    private void ON_MSG_RESP_CHANGE_NAME(MSG_RESP_CHANGE_NAME reply)
    {
        if (reply.RetCode == 0)
        {
            _PlayerData.Name = reply.Name;
            _PlayerData.ChangeNameTime = SysMgr.Now;
        }
        Post(SysMessageTypes.SMT_PlayerNameUpdate, reply.RetCode);
    }

    private void ON_MSG_RESP_CHANGE_NAME_CHECK(MSG_RESP_CHANGE_NAME_CHECK reply)
    {
        Post(SysMessageTypes.SMT_CheckPlayerName, reply.RetCode, reply.Name);
    }

    private void ON_MSG_RESP_CHANGE_ACCOUNT_INFO(MSG_RESP_CHANGE_ACCOUNT_INFO reply)
    {
        var value = reply.Value ?? new();
        switch (reply.Type)
        {
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceId when reply.RetCode != 0:
                Log.Warning($"change face  retCode = {reply.RetCode}");
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceId:
                Toast(SharedTexts.Saved);
                _PlayerData.FaceId = value.StringVal;
                Post(SysMessageTypes.SMT_PlayerFaceIdUpdate, 0, reply);
                break;

            // The next two cases apply the server's value even if the return code is an error.
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceFrame when value.HasUint32Val:
                _PlayerData.FaceFrame = (int)value.Uint32Val;
                Post(SysMessageTypes.SMT_PlayerFaceFrameUpdate, 0, reply);
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatLanguage when value.HasUint32Val:
                ChangeLanguage((int)value.Uint32Val);
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatSkin when reply.RetCode == 0:
                _PlayerData.SkinId = (int)value.Uint32Val;
                Post(SysMessageTypes.SMT_PlayerSkinIdUpdate, _PlayerData.SkinId);
                Toast(SharedTexts.LookApplied);
                break;
        }
    }

    /// <summary>Changes the language and reloads the game, because every text has to be read again.</summary>
    private static void ChangeLanguage(int language)
    {
        Log.Info($"LanguageId:{language}");
        var texts = GameStringMgr.GetInstance();
        if (language != texts.CurLanguageId)
        {
            texts.ChangeLangue(language);
            SysMgr.GetInstance().Reload(ForceReload: false);
        }
    }

    private void ON_MSG_NOTICE_POWER(MSG_NOTICE_POWER notice)
    {
        _PlayerData.PowerData = notice;
        Post(SysMessageTypes.SMT_PlayerPowerUpdate);
    }

    private void ON_MSG_RESP_POWER_RANK_INFO(MSG_RESP_POWER_RANK_INFO reply) => Post(SysMessageTypes.SMT_PlayerPowerRank, 0, reply);

    private void ON_MSG_RESP_QUERY_ROLE_INFO(MSG_RESP_QUERY_ROLE_INFO reply) => Post(SysMessageTypes.SMT_QueryPlayerInfo, 0, reply);

    /// <summary>Stores when the player's island was last raided. For some hours from then on, it is protected from further raids.</summary>
    private void ON_MSG_NOTICE_LOOT_DEFENSE_TIME(MSG_NOTICE_LOOT_DEFENSE_TIME notice)
    {
        _PlayerData.BeAttackedTime = notice.BeAttackedTime;
        Post(SysMessageTypes.SMT_LootDefenseTime);
    }

    private void ON_MSG_RESP_ACTIVE_ISLAND_SKIN(MSG_RESP_ACTIVE_ISLAND_SKIN reply)
    {
        Loger.LogWarning("MSG_RESP_ACTIVE_ISLAND_SKIN {0}", reply); // for developers: Loger writes nothing unless it is switched on
        if (reply.RetCode == 0)
        {
            _PlayerDataEx.skinInfoDic[(int)reply.ResAttr.KeyId] = reply.ResAttr;
            Post(SysMessageTypes.SMT_PlayerActiveSkin, 0, reply.ResAttr);
        }
    }

    /// <summary>Stores which push messages are switched off. If the server has refused a change, it sends the old value.</summary>
    private void ON_MSG_RESP_CHANGE_PUSH_MARK(MSG_RESP_CHANGE_PUSH_MARK reply) => _PlayerData.PushMark = reply.Mark;

    private void ON_MSG_RESP_ACTIVE_FACE_ID(MSG_RESP_ACTIVE_FACE_ID reply)
    {
        Loger.LogWarning("MSG_RESP_ACTIVE_FACE_ID {0}", reply); // for developers, as above
        if (reply.RetCode == 0)
        {
            _PlayerDataEx.faceInfoDic[reply.ResAttr.KeyString] = reply.ResAttr;
            Post(SysMessageTypes.SMT_PlayerActiveFace, 0, reply.ResAttr);
        }
    }

    /// <summary>Stores how often the player has watched adverts today. There is only one kind, which is offered after raids.</summary>
    private void ON_MSG_DBSERVER_AD_INFO(MSG_DBSERVER_AD_INFO push)
    {
        _PlayerData.playerAdData = push.AdDatas;
        LoadDay = SysMgr.Today;
    }

    /// <summary>
    /// Called when the server has granted the reward of the advert after a raid: the lost points are returned, or the gained ones doubled. The game
    /// shows no advert, so players get this reward at once.
    /// </summary>
    private void ON_MSG_RESP_AD_WELFARE(MSG_RESP_AD_WELFARE reply)
    {
        if (reply.RetCode != 0 || reply.AdType != EM_AD_TYPE.EArenaPointProtect)
        {
            return;
        }
        if (_PlayerData.playerAdData is [var advert, ..])
        {
            advert.DayUseCount++;
            advert.LastUseTime = SysMgr.Now;
        }
        _PlayerData.playVideoType = 0; // no advert is running any more
        Post(SysMessageTypes.SMT_ADWelfareReturn);
    }

    /// <summary>Makes the advert available again at once when a new day has begun. Called every second.</summary>
    private void RenewAdverts(float elapsed)
    {
        if (_PlayerData.playerAdData is [var advert, ..] && LoadDay != SysMgr.Today)
        {
            LoadDay = SysMgr.Today;
            advert.DayUseCount = 0;
            advert.LastUseTime = SysMgr.Now - (SchemeMgr.singleton.GetAdInfoMgr().GetAdInfoByType((int)EM_AD_TYPE.EArenaPointProtect)?.cooling ?? 0);
        }
    }
}
