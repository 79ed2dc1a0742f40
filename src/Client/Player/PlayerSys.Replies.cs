using AccountMsg;
using PushNotifyMsg;
using Vantor.Sys.Building;

namespace Vantor.Sys.Player;

/// <content>
/// The part that handles the server's messages about the player, after the login. Each method stores the new value, and informs the screens with a message
/// on the bus. In answers, the RetCode is 0 if the server has carried out the request.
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
        BuildingSys.GetInstance().CheckBuildingUpdate(notifiesScreens: true); // marks the buildings that can be upgraded now
    }

    private void ON_MSG_UPDATE_ACCOUNT_LEVEL(MSG_UPDATE_ACCOUNT_LEVEL push)
    {
        _PlayerData.Level = (int)push.Level;
        Post(SysMessageTypes.SMT_PlayerLevelUpdate, _PlayerData.Level);
        BuildingSys.GetInstance().CheckBuildingUpdate(notifiesScreens: true);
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

    /// <summary>Handles the answer to a change of the player's portrait, its frame, the language, or the island's look.</summary>
    private void ON_MSG_RESP_CHANGE_ACCOUNT_INFO(MSG_RESP_CHANGE_ACCOUNT_INFO reply)
    {
        var isRefused = reply.RetCode != 0;
        var value = reply.Value ?? new();
        switch (reply.Type)
        {
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceId when isRefused:
                Log.Warning($"change face  retCode = {reply.RetCode}");
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceId:
                Toast(SharedTexts.Saved);
                _PlayerData.FaceId = value.StringVal;
                Post(SysMessageTypes.SMT_PlayerFaceIdUpdate, 0, reply);
                break;

            // The server accepts every frame and language, so the next two cases don't check the RetCode.
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceFrame when value.HasUint32Val:
                _PlayerData.FaceFrame = (int)value.Uint32Val;
                Post(SysMessageTypes.SMT_PlayerFaceFrameUpdate, 0, reply);
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatLanguage when value.HasUint32Val:
                ChangeLanguage((int)value.Uint32Val);
                break;
            case EM_ACCOUNT_ATTR_TYPE.EAatSkin when !isRefused:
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

    /// <summary>Stores when the player's island was last raided.</summary>
    private void ON_MSG_NOTICE_LOOT_DEFENSE_TIME(MSG_NOTICE_LOOT_DEFENSE_TIME notice)
    {
        _PlayerData.BeAttackedTime = notice.BeAttackedTime;
        Post(SysMessageTypes.SMT_LootDefenseTime);
    }

    /// <summary>Handles the answer when the player has unlocked a look of the island, or extended the look's time.</summary>
    private void ON_MSG_RESP_ACTIVE_ISLAND_SKIN(MSG_RESP_ACTIVE_ISLAND_SKIN reply)
    {
        Loger.LogWarning("MSG_RESP_ACTIVE_ISLAND_SKIN {0}", reply); // not a real warning: Loger shows all answers to developers who switch it on
        if (reply.RetCode == 0)
        {
            _PlayerDataEx.skinInfoDic[(int)reply.ResAttr.KeyId] = reply.ResAttr;
            Post(SysMessageTypes.SMT_PlayerActiveSkin, 0, reply.ResAttr);
        }
    }

    /// <summary>Stores which push messages are switched off. If the server has refused a change, it sends the old value.</summary>
    private void ON_MSG_RESP_CHANGE_PUSH_MARK(MSG_RESP_CHANGE_PUSH_MARK reply) => _PlayerData.PushMark = reply.Mark;

    /// <summary>Handles the answer when the player has unlocked a portrait.</summary>
    private void ON_MSG_RESP_ACTIVE_FACE_ID(MSG_RESP_ACTIVE_FACE_ID reply)
    {
        Loger.LogWarning("MSG_RESP_ACTIVE_FACE_ID {0}", reply); // for developers, as above
        if (reply.RetCode == 0)
        {
            _PlayerDataEx.faceInfoDic[reply.ResAttr.KeyString] = reply.ResAttr;
            Post(SysMessageTypes.SMT_PlayerActiveFace, 0, reply.ResAttr);
        }
    }

    // The members below are for the advert after a raid or a battle in the Peak Arena. The game has no real adverts, so players get the reward at once.

    /// <summary>How often the player has watched this advert today, and when last. Null until the server has sent the data.</summary>
    private ST_AD_DATA? Advert => _PlayerData.playerAdData is [var advert, ..] ? advert : null;

    private void ON_MSG_DBSERVER_AD_INFO(MSG_DBSERVER_AD_INFO push)
    {
        _PlayerData.playerAdData = push.AdDatas;
        LoadDay = SysMgr.Today;
    }

    /// <summary>Called when the server has granted or refused the reward.</summary>
    private void ON_MSG_RESP_AD_WELFARE(MSG_RESP_AD_WELFARE reply)
    {
        if (reply.RetCode != 0 || reply.AdType != EM_AD_TYPE.EArenaPointProtect)
        {
            return;
        }
        if (Advert is { } advert)
        {
            advert.DayUseCount++;
            advert.LastUseTime = SysMgr.Now;
        }
        _PlayerData.playVideoType = 0; // the advert is over
        Post(SysMessageTypes.SMT_ADWelfareReturn);
    }

    /// <summary>Makes the advert available again at once when a new day has begun. Called every second.</summary>
    private void RenewAdverts(float elapsed)
    {
        if (Advert is { } advert && LoadDay != SysMgr.Today)
        {
            var pause = SchemeMgr.singleton.GetAdInfoMgr().GetAdInfoByType((int)EM_AD_TYPE.EArenaPointProtect)?.cooling ?? 0; // seconds between two uses
            LoadDay = SysMgr.Today;
            advert.DayUseCount = 0;
            advert.LastUseTime = SysMgr.Now - pause;
        }
    }
}
