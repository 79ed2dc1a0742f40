using Google.Protobuf.Collections;

namespace Vantor.LocalServices;

/// <summary>
/// The looks of the player and the island: the player's portrait with its frame, and the island's look. In messages, the island's look is called a skin.
/// This area also changes the player's language.
/// </summary>
internal sealed class LooksArea : Area
{
    /// <summary>In the table of portraits, the type of those that all players can use.</summary>
    private const int _freePortraitType = 1;

    public LooksArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_CHANGE_ACCOUNT_INFO>(request =>
        {
            var value = request.Value ?? new();
            Send(new MSG_RESP_CHANGE_ACCOUNT_INFO { RetCode = (int)Change(request.Type, value), Type = request.Type, Value = value });
        });
        On<MSG_REQUEST_ACTIVE_FACE_ID>(request => Send(BuyPortrait(request.FaceCfgId)));
        On<MSG_REQUEST_ACTIVE_ISLAND_SKIN>(request => Send(BuyLook(request)));
        On<MSG_NOTICE_ISLAND_SKIN_EXPIRE>(_ => Player.Role.SkinId = 0); // unlike other notices, sent by the client
    }

    private Refusal Change(EM_ACCOUNT_ATTR_TYPE type, ST_ACCOUNT_ATTR_VALUE value)
    {
        var role = Player.Role;
        switch (type)
        {
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceId when IsFree(value.StringVal) || Owns(role.FaceInfo, owned => owned.KeyString == value.StringVal):
                role.FaceId = value.StringVal;
                return Refusal.None;
            case EM_ACCOUNT_ATTR_TYPE.EAatSkin when value.Uint32Val == 0 || Owns(role.SkinInfo, owned => owned.KeyId == value.Uint32Val):
                role.SkinId = value.Uint32Val;
                return Refusal.None;
            case EM_ACCOUNT_ATTR_TYPE.EAatFaceFrame:
                role.FaceFrame = (int)value.Uint32Val;
                return Refusal.None;
            case EM_ACCOUNT_ATTR_TYPE.EAatLanguage:
                role.Language = value.Uint32Val;
                return Refusal.None;
            default:
                return Refusal.NotUnlocked;
        }
    }

    private bool IsFree(string portrait) => Tables.Get<ProfileInfoList>()._List.GetValueOrDefault(portrait)?.Type == _freePortraitType;

    /// <summary>Whether the player owns a look that hasn't expired. The ExpireTime of looks without a time limit is 0.</summary>
    private bool Owns(RepeatedField<ST_ACCOUNT_ATTR> owned, Func<ST_ACCOUNT_ATTR, bool> isWanted) =>
        owned.Any(look => isWanted(look) && (look.ExpireTime < 1 || look.ExpireTime >= Clock.Seconds));

    private MSG_RESP_ACTIVE_FACE_ID BuyPortrait(string portrait)
    {
        if (Tables.Get<ProfileInfoList>()._List.GetValueOrDefault(portrait) is not { UnlockItem: > 0 } info)
        {
            return new() { RetCode = (int)Refusal.Unspecified };
        }
        if (Owns(Player.Role.FaceInfo, owned => owned.KeyString == portrait))
        {
            return new() { RetCode = (int)Refusal.Unspecified };
        }
        if (!Purse.Pay(new QuestReward { ItemId = info.UnlockItem, Num = info.UnlockItemNum }))
        {
            return new() { RetCode = (int)Refusal.TooExpensive };
        }
        var owned = new ST_ACCOUNT_ATTR { KeyString = portrait };
        Player.Role.FaceInfo.Add(owned);
        return new() { ResAttr = owned };
    }

    /// <summary>Sells a look of the island for items. With some items the player gets the look for a few days only.</summary>
    private MSG_RESP_ACTIVE_ISLAND_SKIN BuyLook(MSG_REQUEST_ACTIVE_ISLAND_SKIN request)
    {
        var skin = Tables.Get<SkinSysInfoList>()._List.Values.SelectMany(type => type.IslandSkinList).FirstOrDefault(skin => skin.IslandsId == request.IslandId);
        if (skin == null || !skin.SkinItemInfoDic.TryGetValue(request.ListId, out var price))
        {
            return new() { RetCode = (int)Refusal.Unspecified };
        }
        var skins = Player.Role.SkinInfo;
        var owned = skins.FirstOrDefault(owned => owned.KeyId == request.IslandId);
        if (owned is { ExpireTime: < 1 }) // the player has the look without a time limit
        {
            return new() { RetCode = (int)Refusal.Unspecified };
        }
        if (!Purse.Pay(new QuestReward { ItemId = price.ActivationItem, Num = price.ActivationItemNum }))
        {
            return new() { RetCode = (int)Refusal.TooExpensive };
        }
        if (owned == null)
        {
            skins.Add(owned = new ST_ACCOUNT_ATTR { KeyId = (uint)request.IslandId });
        }
        // FreeDay is the number of days for which the player gets the look; 0 if there is no time limit.
        owned.ExpireTime = price.FreeDay == 0 ? 0 : Player.Extend(PlayerState.PeriodNameOf(owned), owned.ExpireTime, price.FreeDay * ServerClock.SecondsADay, Clock.Seconds);
        return new() { ResAttr = owned };
    }
}
