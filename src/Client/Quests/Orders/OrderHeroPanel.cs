using Vantor.Sys.Hero;
using Vantor.Sys.Quest;
using Vantor.UI.Build;
using Vantor.UI.Role;

namespace Vantor.UI.Quest;

/// <summary>The panel where the player chooses the heroes for a kingdom order.</summary>
public sealed class OrderHeroPanel : UIBase_Panel
{
    private const int _heroesWithStarsText = 512007;
    private const int _chooseAllText = 512024;
    private const int _orderGoneText = 673045;

    /// <summary>The texts after this one describe stars: the first is for 1 to 5 stars, the second for 6 to 10, and so on.</summary>
    private const int _beforeStarsText = 512015;

    /// <summary>Number of stars of one colour. Heroes with more have stars of the next colour.</summary>
    private const float _starsPerColor = 5;

    /// <summary>Ids of the chosen heroes, by slot. Empty slots have no entry.</summary>
    private readonly SortedDictionary<int, int> OrderHeroIds = [];
    private readonly List<OrderHeroItem> OrderHeroItemList = [];
    private readonly HeroListSortMgr_OrderHero _HeroListSortMgr = new();

    /// <summary>The order. It needs HeroNum heroes, and RankNum of them need at least Rank stars.</summary>
    private OrderQuestInfo _aOrderQuestInfo = null!;
    private List<SortHeroData> _HeroDataList = [];
    private InfiniteScrollView3 _InfiniteScrollView3 = null!;
    private TabCtrl _RaceMenuCtrl = null!;

    /// <summary>Index of the slot that is selected now.</summary>
    private int LastSelectId;

    /// <summary>The race that the selected slot requires.</summary>
    private byte _CurRace;

    /// <summary>Whether all slots are filled, and enough of the heroes have the required stars.</summary>
    private bool CanOrder;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Quest.OrderQuest.Prefab.OrderHeroPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close2");
        Controls.OnClick("Button_Order", SendHeroes);
        _InfiniteScrollView3 = Controls.Get<InfiniteScrollView3>("Content");
        _InfiniteScrollView3._OnItemShow += ShowCell;
        _InfiniteScrollView3._OnGetItem += static (cell, _) => cell.GetComponent<OrderHeroItem2>(); // the list tells this component whether the hero is selected
        this.Hear(SysMessageTypes.SMT_Quest_Order_Refresh, CloseIfGone);
        _RaceMenuCtrl = RaceTabs.Init(Controls.Get("GO_Race"));
        _RaceMenuCtrl.ItemClickEvent += (_, race) => race == _CurRace; // the required race; the player can't select others
    }

    public void Show(OrderQuestInfo order)
    {
        _aOrderQuestInfo = order;
        var template = ABResourcesFolder.GetInstance().UI.Quest.OrderQuest.Prefab.OrderHeroItem_prefab.LoadTemplate();
        for (var i = 0; i < order.HeroNum; i++)
        {
            var slot = SceneObject.Instantiate(template, Controls.Get("GO_OrderList").Transform);
            slot.Name = $"Order{i}";
            var item = slot.AddComponent<OrderHeroItem>();
            item.ShowRace(i, RaceOf(i));
            item.OnItemClick += SelectSlot;
            OrderHeroItemList.Add(item);
        }
        Controls.Get<Label>("TitleTxt").Text = Text(order.Name);
        Controls.Get<Label>("Text_Commnet").Text = Text(order.Desc1);
        Controls.Get<Label>("Text_Desc").Text = Text(_heroesWithStarsText, order.RankNum.ToString(), Text(_beforeStarsText + (int)Math.Ceiling(order.Rank / _starsPerColor)));
        Controls.Get("Stars").GetOrAddComponent<Compents.Hero.HeroStarCtrl>().Show(order.Rank);
        LastSelectId = 0;
        OrderHeroItemList[0].SetSelected(true);
        ShowHeroes();
        ShowProgress();
    }

    private byte RaceOf(int slot) => _aOrderQuestInfo.HeroRace.ElementAtOrDefault(slot);

    private void ShowCell(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<OrderHeroItem2>(added => added.OnHeroClick += ChooseHero);
        item.ShowHero(index, _HeroDataList[index].aData);
    }

    private void ShowHeroes()
    {
        _CurRace = RaceOf(LastSelectId);
        _RaceMenuCtrl.SetSelectedTab(_CurRace);
        var heroesInOtherSlots = OrderHeroIds.Where(slot => slot.Key != LastSelectId).Select(static slot => slot.Value).ToList(); // can't be chosen again
        _HeroDataList = _HeroListSortMgr.GetHeroData(_CurRace, heroesInOtherSlots);
        Controls.Get("Text_Empty").SetActive(_HeroDataList.Count == 0);
        _InfiniteScrollView3.Init(_HeroDataList.Count, ABResourcesFolder.GetInstance().UI.Quest.OrderQuest.Prefab.OrderHeroItem2_prefab.LoadTemplate());
        _InfiniteScrollView3.SetSelectedItem(_HeroDataList.FindIndex(hero => hero.aData.HeroId == OrderHeroIds.GetValueOrDefault(LastSelectId)));
    }

    private void SelectSlot(int slot)
    {
        if (slot != LastSelectId)
        {
            OrderHeroItemList[LastSelectId].SetSelected(false);
            LastSelectId = slot;
            ShowHeroes();
        }
    }

    /// <summary>Puts the hero into the selected slot, or removes the hero from it. Then selects the first empty slot.</summary>
    private void ChooseHero(int index, int heroId)
    {
        var slot = OrderHeroItemList[LastSelectId];
        if (OrderHeroIds.GetValueOrDefault(LastSelectId) == heroId)
        {
            OrderHeroIds.Remove(LastSelectId);
            slot.Clear();
            _InfiniteScrollView3.SetSelectedItem(-1);
        }
        else
        {
            OrderHeroIds[LastSelectId] = heroId;
            slot.SetHero(_HeroDataList[index].aData, _aOrderQuestInfo.Rank);
            _InfiniteScrollView3.SetSelectedItem(index);
        }
        ShowProgress();
        var emptySlot = OrderHeroItemList.FindIndex(static item => !item.HasOrder());
        if (emptySlot >= 0)
        {
            OrderHeroItemList[emptySlot].SetSelected(true);
            SelectSlot(emptySlot);
        }
    }

    private void ShowProgress()
    {
        var order = _aOrderQuestInfo;
        var heroesWithStars = OrderHeroIds.Values.Count(hero => HeroSys.GetInstance().GetHeroDataByHeroId(hero)?.Star >= order.Rank);
        CanOrder = heroesWithStars >= order.RankNum && OrderHeroIds.Count == order.HeroNum;
        Controls.Get("Image_Right").SetActive(heroesWithStars >= order.RankNum); // a check mark
        Controls.Get<Image>("Button_Order").SetGrey(!CanOrder);
        Controls.Get<Label>("Text_Pro").Text = $"({Math.Min(heroesWithStars, order.RankNum)}/{order.RankNum})";
    }

    /// <summary>Closes the panel if a new list of orders no longer contains the order.</summary>
    private void CloseIfGone()
    {
        if (OrderQuestSys.GetInstance().GetOrderData(_aOrderQuestInfo.Id) == null)
        {
            Toast(_orderGoneText);
            Close();
        }
    }

    private void SendHeroes()
    {
        if (CanOrder)
        {
            OrderQuestSys.GetInstance().RequestOrderHero(_aOrderQuestInfo.Id, [.. OrderHeroIds.Values]);
            Close();
            return;
        }
        Toast(_chooseAllText);
    }
}
