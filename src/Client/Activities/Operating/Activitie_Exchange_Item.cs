using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Item;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A row with a trade: its price, what it brings, and how often it can still be made.</summary>
public sealed class Activitie_Exchange_Item : SkinPart
{
    private const int _remainingTradesText = 405298;

    private uint _ActivitieId;
    private EXCHANGE_SLOTS _ExchangeItem = new();

    private IEnumerable<QuestReward> Price => RewardCells.ToRewards(_ExchangeItem.RequiredItem, _ExchangeItem.RequiredRes);

    /// <summary>Whether the player can pay the price.</summary>
    private bool RequiredRes => Price.All(HasEnough);

    private IEnumerable<QuestReward> Gain => RewardCells.ToRewards(_ExchangeItem.GainItem, _ExchangeItem.GainRes);

    /// <summary>Whether the player has made a trade as often as allowed. A limit of 0 means no limit.</summary>
    public static bool IsSoldOut(uint activity, EXCHANGE_SLOTS trade) =>
        trade.LimitNum != 0 && OperatingActivitiesSys.GetInstance().GetExchangeUsedNum(activity, trade.SlotId) >= trade.LimitNum;

    public void Show(uint activity, EXCHANGE_SLOTS trade)
    {
        _ActivitieId = activity;
        _ExchangeItem = trade;
        var isSoldOut = IsSoldOut(activity, trade);
        var remainingTrades = trade.LimitNum - OperatingActivitiesSys.GetInstance().GetExchangeUsedNum(activity, trade.SlotId);
        RewardCells.ShowAll(Controls.Get("GO_Price"), Price);
        RewardCells.ShowAll(Controls.Get("GO_Gain"), Gain, isTaken: isSoldOut);
        Controls.Get<Label>("Text_Name").Text = NameOf(Gain);
        Controls.Get<Label>("Text_Value").Text = trade.LimitNum == 0 ? "" : Text(isSoldOut ? SharedTexts.SoldOut : _remainingTradesText, remainingTrades.ToString());
        Controls.Get<Image>("Button_Exchange").SetGrey(isSoldOut || !RequiredRes);
    }

    protected override void Created() => Controls.OnClick("Button_Exchange", OnClick);

    private static string NameOf(IEnumerable<QuestReward> items) => string.Join(Text(SharedTexts.ListSeparator), items.Select(static item =>
    {
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(item.ItemId, out var name, out _);
        return $"{name} x{item.Num}";
    }));

    // Resources have negative item ids.
    private static bool HasEnough(QuestReward item) => item.Num <= (item.ItemId > 0
        ? ItemSys.GetInstance().GetItemCount(item.ItemId)
        : PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)(-item.ItemId)]);

    private void OnClick()
    {
        if (IsSoldOut(_ActivitieId, _ExchangeItem))
        {
            Toast(SharedTexts.SoldOut);
            return;
        }
        if (!RequiredRes)
        {
            Toast(SharedTexts.NotEnoughResources);
            return;
        }
        // Remembers the trade, because the row may show another one by the time the player confirms.
        var (activity, slot) = (_ActivitieId, _ExchangeItem.SlotId);
        MessagePanelMgr.GetInstance().Ask(Text(SharedTexts.SpendQuestion, NameOf(Price), NameOf(Gain)), () => OperatingActivitiesSys.GetInstance().RequestExchange(activity, slot));
    }
}
