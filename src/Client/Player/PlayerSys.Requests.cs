using AccountMsg;
using PushNotifyMsg;

namespace Vantor.Sys.Player;

/// <content>The part of the player's system with the requests to the server. The answers arrive later, in PlayerSys.Replies.cs.</content>
public sealed partial class PlayerSys
{
    /// <summary>Asks the server whether a name is free and allowed.</summary>
    public void CheckUserName(string name) => Send(new MSG_REQUEST_CHANGE_NAME_CHECK { Name = name });

    public void RequestUpdateName(string name) => SendOnce<MSG_RESP_CHANGE_NAME>(new MSG_REQUEST_CHANGE_NAME { Name = name });

    /// <summary>Changes one value of the profile, such as the portrait, the language or the island's look.</summary>
    public void RequestUpdatePlayerInfo(EM_ACCOUNT_ATTR_TYPE aType, ST_ACCOUNT_ATTR_VALUE aValue) =>
        Send(new MSG_REQUEST_CHANGE_ACCOUNT_INFO { Type = aType, Value = aValue });

    /// <summary>Changes the player's portrait.</summary>
    public void RequestUpdateFaceId(string FaceId)
    {
        Loger.LogWarning("RequestUpdateFaceId FaceId:{0}", FaceId);
        RequestUpdatePlayerInfo(EM_ACCOUNT_ATTR_TYPE.EAatFaceId, new() { StringVal = FaceId });
    }

    public void RequestUpdateLanguage(uint LanguageId) => RequestUpdatePlayerInfo(EM_ACCOUNT_ATTR_TYPE.EAatLanguage, new() { Uint32Val = LanguageId });

    /// <summary>Changes the island's look. The id 0 stands for the original look.</summary>
    public void RequestChangeSkin(uint skinId)
    {
        Loger.LogWarning("RequestChangeSkin skinId:{0}", skinId);
        RequestUpdatePlayerInfo(EM_ACCOUNT_ATTR_TYPE.EAatSkin, new() { Uint32Val = skinId });
    }

    /// <summary>Requests the player's current and best rank by power.</summary>
    public void RequestPowerRank() => Send(new MSG_REQUEST_POWER_RANK_INFO());

    /// <summary>Buys a resource with gems.</summary>
    public void RequestExchange(int GemNum, ResourceType ResType) =>
        SendOnce<MSG_RESP_RESOURCE_TRANSFER>(new MSG_REQUEST_RESOURCE_TRANSFER { CostGemNum = GemNum, ToResourceType = (int)ResType });

    /// <summary>Requests the data for <c>SimplePlayerInfoPanel</c>, the card of another player.</summary>
    /// <param name="requestTeam">Whether the answer should include the team.</param>
    public void RequestQueryRoleInfo(ulong userId, bool requestTeam) =>
        Send(new MSG_REQUEST_QUERY_ROLE_INFO { UserId = userId, NeedTeamId = requestTeam });

    /// <summary>Switches a kind of push notification on or off.</summary>
    public void SetPushMark(int PushId, bool Open) => Send(new MSG_REQUEST_CHANGE_PUSH_MARK { Type = PushId, BOpen = Open });

    /// <summary>Pays with items to unlock a look of the island, or to extend the look's time.</summary>
    /// <param name="listId">Id of the chosen price, from the look's list of prices.</param>
    /// <param name="isSell">Always false. The server's reaction to true is unknown.</param>
    public void RequestActiveIslandSkin(int skinId, int listId, bool isSell)
    {
        Loger.LogWarning("RequestActiveIslandSkin skinId:{0} listId:{1} isSell:{2}", skinId, listId, isSell);
        SendOnce<MSG_RESP_ACTIVE_ISLAND_SKIN>(new MSG_REQUEST_ACTIVE_ISLAND_SKIN { IslandId = skinId, ListId = listId, IsSell = isSell });
    }

    /// <summary>Tells the server that the island's look has expired, and restores the original look.</summary>
    public void RequestSkinExpire()
    {
        Loger.LogWarning("RequestSkinExpire SkinId:{0}", _PlayerData.SkinId);
        Send(new MSG_NOTICE_ISLAND_SKIN_EXPIRE());
        _PlayerData.SkinId = 0;
        Post(SysMessageTypes.SMT_PlayerSkinIdUpdate);
    }

    /// <summary>Pays with items to unlock a portrait.</summary>
    public void RequeseActiveFaceId(string FaceId)
    {
        Loger.LogWarning("RequeseActiveFaceId FaceId:{0}", FaceId);
        SendOnce<MSG_RESP_ACTIVE_FACE_ID>(new MSG_REQUEST_ACTIVE_FACE_ID { FaceCfgId = FaceId });
    }

    /// <summary>Requests the reward if the player has watched an advert for arena points to its end.</summary>
    public void OnAdCloseEvent(bool isWatched)
    {
        const int arenaPointsAdvert = 1; // AdPlayPanel stores this number when the advert begins
        if (isWatched && _PlayerData.playVideoType == arenaPointsAdvert)
        {
            RequestADWelfare(EM_AD_TYPE.EArenaPointProtect);
        }
    }

    /// <summary>Requests the reward for an advert that the player has watched to its end.</summary>
    public void RequestADWelfare(EM_AD_TYPE adType) => Send(new MSG_REQUEST_AD_WELFARE { AdType = adType });
}
