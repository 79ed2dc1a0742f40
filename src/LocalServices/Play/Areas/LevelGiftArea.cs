namespace Vantor.LocalServices;

/// <summary>Gifts for the player's levels. Free ones are given automatically; premium ones are bought together and claimed one by one.</summary>
internal sealed class LevelGiftArea : Area
{
    public LevelGiftArea(Session session)
        : base(session) => On<MSG_REQUEST_LORD_GIFT_GET_REWARD>(request => Send(new MSG_RESP_LORD_GIFT_GET_REWARD { RetCode = (int)Claim(request.ListId), ListId = request.ListId }));

    private ST_LORD_LV_GIFT State => Player.LevelGifts.LordLvGiftData;

    /// <summary>The gifts for all levels that the player has reached, by id.</summary>
    private IEnumerable<KeyValuePair<int, LordLvGiftInfo>> Reached => Tables.Get<LordLvGiftInfoList>()._List.Where(gift => gift.Value.Lv <= Player.Role.Level);

    public override void Enter() => MarkFreeGiftsAndSendState();

    /// <summary>Gives the free gifts for a level that the player has just reached.</summary>
    public void Give(uint level)
    {
        Purse.Gain([.. Reached.Where(gift => gift.Value.Lv == level).SelectMany(static gift => PassFlags.RewardsOf(gift.Value.Rewards, PassFlags.Free))]);
        MarkFreeGiftsAndSendState();
    }

    /// <summary>Unlocks the premium gifts, which the player has bought.</summary>
    public void UnlockPremium()
    {
        State.IsPay = true;
        MarkFreeGiftsAndSendState();
    }

    /// <summary>Marks the free gifts for all reached levels as received, and sends the client the state of all gifts.</summary>
    private void MarkFreeGiftsAndSendState()
    {
        foreach (var (id, _) in Reached)
        {
            State.FreeRewardFlag |= 1UL << id;
        }
        Send(Player.LevelGifts);
    }

    private Refusal Claim(int id)
    {
        var gift = Reached.FirstOrDefault(gift => gift.Key == id).Value;
        if (gift == null || !State.IsPay || (State.PayRewardFlag & (1UL << id)) != 0)
        {
            return Refusal.Unspecified;
        }
        State.PayRewardFlag |= 1UL << id;
        Purse.Gain([.. PassFlags.RewardsOf(gift.Rewards, PassFlags.Premium)]);
        return Refusal.None;
    }
}
