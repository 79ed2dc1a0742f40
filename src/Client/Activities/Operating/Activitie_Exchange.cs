using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The page of an event with trades, some of which can be made only a few times.</summary>
public sealed class Activitie_Exchange : ActivitieContent_Base
{
    /// <summary>Says from when to when the player can trade.</summary>
    private const int _tradePeriodText = 405320;

    private InfiniteScrollView2 _list = null!;
    private SceneObject _rowTemplate = null!;

    /// <summary>The entries of the list, one for each trade, in the order in which they are shown.</summary>
    private List<Activitie_Exchange_ItemData> ItemList = [];

    protected override string Banner => "Market";

    protected override int Rules => 405318; // text id

    protected override string Dates => Text(_tradePeriodText, Times);

    /// <param name="index">Number of the trade.</param>
    protected override IEnumerable<QuestReward> RewardsOf(int index) =>
        ActivitieData.Exchange.Slots.TryGetValue((uint)index, out var trade) ? RewardCells.ToRewards(trade.GainItem, trade.GainRes) : [];

    protected override void Init()
    {
        base.Init();
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.Activitie_Exchange_Item_prefab.LoadTemplate();
        _list = Controls.Get<InfiniteScrollView2>("Content");
        _list._OnItemShow += (row, index) => row.GetOrAddComponent<Activitie_Exchange_Item>().Show(ActivitieData.Id, TradeOf(ItemList[index]));
    }

    /// <summary>Updates the list of trades. Sold-out trades deliberately come first.</summary>
    protected override void Show()
    {
        const int soldOutOrder = 10_000_000; // puts sold-out trades before all others
        base.Show();
        // Leaves out new trades, because ActivitieData can be older than the list of trades.
        var entries = Events.GetExchangeItemList(ActivitieData.Id).FindAll(entry => ActivitieData.Exchange.Slots.ContainsKey(entry.Id));
        entries.ForEach(entry => entry.OrderId = (int)entry.Seq + (Activitie_Exchange_Item.IsSoldOut(ActivitieData.Id, TradeOf(entry)) ? soldOutOrder : 0));
        ItemList = [.. entries.OrderByDescending(static entry => entry.OrderId)];
        _list.Init(ItemList.Count, _rowTemplate, Refresh: true);
    }

    private EXCHANGE_SLOTS TradeOf(Activitie_Exchange_ItemData entry) => ActivitieData.Exchange.Slots[entry.Id];
}
