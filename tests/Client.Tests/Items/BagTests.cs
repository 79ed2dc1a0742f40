using ItemMsg;
using Vantor.Net;
using Vantor.Sys.Building;
using Vantor.Sys.Item;
using Vantor.UI.AcquisitionMode;
using Vantor.UI.Base;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.HeroCard;
using Vantor.UI.Item;
using Vantor.UI.Role;

namespace Vantor.Tests.Items;

/// <summary>Tests the bag, in which items are used and sold, and the ways to get missing items.</summary>
public sealed partial class BagTests : IDisposable
{
    // Items.
    private const int _pouch = 5001;
    private const int _starfish = 5401;
    private const int _heroChoice = 5212; // a box from which the player chooses one of several heroes' fragments
    private const int _fernsFragment = 2002;
    private const int _echoStone = 5331;
    private const int _goldHarvest = 5041; // gives as much gold as the player's mines yield in an hour

    /// <summary>The amount of gold that a pouch contains.</summary>
    private const int _goldInPouch = 500;

    private readonly TestGame _game = TestGame.Playing();

    private static uint Gold => PlayerSys.GetInstance().GetResource_Gold();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Items_can_be_used_and_sold()
    {
        var (gold, pouches) = (Gold, Count(_pouch));
        Assert.True(_game.IsShown("Image_Item_Flag")); // the red dot
        OpenBag();
        Assert.Equal("Gold pouch", _game.TextOf("Text_GoodsName"));

        _game.Press("Btn_Add");
        var useButton = Scene.FindAll<Button>().First(static button => button.Owner.Name == "Btn_Used");
        useButton.Click();
        useButton.Click(); // ignored until the first click has been answered
        _game.Until(() => _game.IsShown("GO_Rewards"));
        Assert.Equal((gold + (2 * _goldInPouch), pouches - 2), (Gold, Count(_pouch)));
        CloseRewards();
        Assert.Equal($"Count: {pouches - 2}", _game.TextOf("Text_GoodsNum"));

        Give(_starfish, 1);
        _game.Press("Button_Tab4");
        _game.Press("Item1");
        _game.Press("Btn_Add");
        _game.Press("Btn_Sell");
        Assert.Equal("Sell Starfish x2?\nYou get: 300 Gold", _game.TextOf("Text_Message"));
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("GO_Rewards"));
        Assert.Equal((gold + (2 * _goldInPouch) + 300, 1), (Gold, Count(_starfish)));
        _game.Until(() => _game.TextOf("GO_Rewards/Text_Num") == "300", "the price of both");
        CloseRewards();
        _game.Press("Btn_Sell");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("GO_Rewards"));
        CloseRewards();
        Assert.Equal("Rename card", _game.TextOf("Text_GoodsName")); // the last starfish have been sold, so another item is shown
        Assert.False(_game.IsShown("Btn_Used"));
    }

    [Fact]
    public void Limited_time_item_does_not_reset_the_chosen_amount()
    {
        const int drawTicket = 105;
        _game.Server!.Game.Send(new MSG_NOTICE_ADD_ITEM { SpecialItemData = { new SPECIAL_ITEM_INFO { Id = 1, ItemId = drawTicket, Count = 1, Value = (ulong)SysMgr.Now + 1000 } } });
        OpenBag();
        _game.Press("Btn_Add");
        _game.Pass(2);
        Assert.Equal("2", _game.TextOf("InputField_Used"));
    }

    /// <summary>With a slow server, the player may click again. The bag selects another item when the last one of a kind is used up.</summary>
    [Fact]
    public void Click_on_an_item_that_is_used_up_uses_no_other_item()
    {
        const int goldBox = 5002;
        Give(goldBox, 1);
        OpenBag();
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(goldBox);
        ItemSys.GetInstance().RequestUseItem(goldBox, Count: 1, SelectedItemId: 0); // as if the answer to an earlier click came late
        _game.Until(() => _game.TextOf("Text_GoodsName") == "Gold pouch");
        var pouches = Count(_pouch);
        _game.Press("Btn_Used");
        _game.Pass(1);
        Assert.Equal(pouches, Count(_pouch));
    }

    [Fact]
    public void Choice_box_gives_the_selected_item()
    {
        Give(_heroChoice, 2);
        OpenBag();
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(_heroChoice);
        _game.Press("Btn_Used");
        _game.Pass(0.5);
        _game.Press("Item1");
        Assert.Matches("^Fern's fragment x20.*Already yours", _game.TextOf("Text_Name"));
        _game.Press("Button_Receive");
        _game.Until(() => Count(_fernsFragment) == 20);
        Assert.Equal(0, Count(_heroChoice));
    }

    [Fact]
    public void Player_chooses_how_many_choice_boxes_to_open()
    {
        Give(_heroChoice, 8);
        OpenBag();
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(_heroChoice);
        _game.Press("Btn_Used");
        _game.Pass(0.5);
        _game.Press("Item1");
        _game.Press("ItemSelectPanel(Clone)/InputField");
        _game.Press(Key.Backspace);
        _game.Type("ItemSelectPanel(Clone)/InputField", "2");
        _game.Press("ItemSelectPanel(Clone)/Btn_Minus");
        Assert.Matches("^Fern's fragment x10 ", _game.TextOf("Text_Name"));
        _game.Press("Button_Receive");
        _game.Until(() => Count(_fernsFragment) == 10);
        Assert.Equal(7, Count(_heroChoice));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Choice_box_marks_building_cards_at_max_level(int level, bool isMarked)
    {
        const int youngTrees = 90; // a kind of building; the highest level of its card is 2
        BuildingSys.GetInstance().GetUnlockBuildings()![youngTrees] = level;
        UIMgr.instance.OpenPanel<ItemSelectPanel>().ShowView(new ITEM_INFO { Count = 1 }, [new() { ItemId = 1_400_000 + youngTrees, Num = 3 }]);
        Assert.Equal(isMarked, _game.TextOf("Text_Name").Contains("Max level", StringComparison.Ordinal));
    }

    [Fact]
    public void Box_tip_keeps_its_count_when_pressed()
    {
        RewardInfo.ShowGained([new QuestReward { ItemId = _heroChoice, Num = 3 }]);
        _game.Pass(1);
        _game.Press("GO_Rewards/GoodsItem(Clone)");
        _game.Pass(0.5);
        _game.Press("SelectBoxTip(Clone)/GoodsItem");
        _game.Pass(0.5);
        Assert.Equal("Count: 3", _game.TextOf("SelectBoxTip(Clone)/Text_Count"));
        Assert.True(_game.IsShown("SelectBoxTip(Clone)/Image_Piece")); // the sign that these are fragments, not whole heroes
        UIMgr.instance.OpenPanel<SelectBoxTip>().ShowTipView(_heroChoice, 0);
        Assert.False(_game.IsShown("SelectBoxTip(Clone)/Text_Count"));
    }

    [Fact]
    public void Gold_harvests_give_the_displayed_amount()
    {
        Give(_goldHarvest, 3);
        OpenBag();
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(_goldHarvest);
        _game.Press("Btn_Max");
        var (gold, displayed) = (Gold, uint.Parse(_game.TextOf("Row1/Text_Num")));
        _game.Press("Btn_Used");
        _game.Until(() => Count(_goldHarvest) == 0 && Gold > gold);
        Assert.Equal(gold + displayed, Gold);
    }

    [Fact]
    public void Some_items_are_only_used_in_tens()
    {
        Give(_echoStone, 25);
        OpenBag();
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(_echoStone);
        Assert.Equal("10", _game.TextOf("InputField_Used"));
        _game.Press("Btn_Max");
        Assert.Equal("20", _game.TextOf("InputField_Used"));
        _game.Press("Btn_Add");
        Assert.Equal("20", _game.TextOf("InputField_Used"));
        _game.Press("Btn_Used");
        _game.Until(() => Count(_echoStone) == 5);
    }

    [Fact]
    public void All_boxes_can_be_opened_at_once()
    {
        const int box = 5201;
        Give(box, 3);
        OpenBag();
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(box);
        _game.Press("Btn_UseAll");
        _game.Until(() => Count(box) == 0);
    }

    [Fact]
    public void Hero_card_gives_the_hero_once_and_then_fragments()
    {
        const int card = 5303;
        const int fragment = 2003;
        Give(card, 2);
        UIMgr.instance.OpenPanel<ItemViewPanel>().RequestItemData(tabId: 0);
        _game.Until(() => _game.IsShown("Text_GoodsName"));
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(card);
        Assert.True(_game.IsShown("Image_NewHero"));
        _game.Press("Btn_Used");
        _game.Until(static () => UIMgr.instance.PanelOpened<HeroFirstShow>());
        _game.Pass(1);
        Assert.Equal("Gritta", _game.TextOf("HeroFirstShow(Clone)/Text_Name"));
        _game.Press("Image_Base");
        _game.Until(static () => !UIMgr.instance.PanelOpened<HeroFirstShow>());

        Assert.False(_game.IsShown("Image_NewHero"));
        _game.Press("Btn_Used");
        _game.Until(static () => Count(fragment) != 0);
        Assert.Equal(0, Count(card));
        _game.WaitForMessage("Success!");
    }

    [Fact]
    public void Hero_card_is_no_longer_marked_as_new_when_the_hero_arrives()
    {
        Give(item: 5303, 1);
        UIMgr.instance.OpenPanel<ItemViewPanel>().RequestItemData(tabId: 0);
        _game.Until(() => _game.IsShown("Image_NewHero"), "the mark");
        _game.Server!.Game.Send(new HeroMsg.MSG_NOTICE_ADD_HERO { Data = { new HeroMsg.HERO_INFO { HeroId = 2003, Level = 1, Star = 1 } } });
        _game.Until(() => !_game.IsShown("Image_NewHero"), "the card without the mark");
    }

    [Fact]
    public void Missing_resources_can_be_taken_from_the_bag()
    {
        // ItemIsPileup returns whether the player has more of an item than fits into a cell.
        Assert.False(ItemViewPanel.ItemIsPileup(_pouch));
        Give(_pouch, 9999);
        Assert.True(ItemViewPanel.ItemIsPileup(_pouch));
        OpenBag();
        Assert.Equal(("3", "9999"), (_game.TextOf("Item0/Text_Num"), _game.TextOf("Item1/Text_Num")));
        _game.ClosePanels();
        var gold = Gold;
        // Count is the amount that the player needs, Num the amount that the player has.
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = (int)gold + (4 * _goldInPouch), Num = (int)gold }], SelectedId: 0);
        _game.Pass(0.5);

        // Button_UserItem uses one pouch. Button_UserItemMulti uses as many as the player still needs.
        Assert.False(_game.IsShown("Button_UserItemMulti"));
        _game.Press("Button_UserItem");
        _game.Until(() => _game.IsShown("Button_UserItemMulti"));
        Assert.Equal("x3", _game.TextOf("Button_UserItemMulti"));
        _game.Press("Button_UserItemMulti");
        _game.Until(() => Gold == gold + (4 * _goldInPouch));
        _game.Until(() => !_game.IsShown("Button_UserItemMulti"));
        Assert.Equal("1", _game.TextOf("Button_UserGem/Text")); // the price in gems for more gold, which can still be bought

        Assert.True(_game.IsShown("Text_Enough"));
        // The row for the mall says how much gold the player has and needs: "The mall sells Gold 2500/2500."
        Assert.Contains(Scene.FindAll<Label>(), static label => label.Owner.Name == "Text_Comment" && label.PlainText.Contains("Gold ", StringComparison.Ordinal));
        _game.Press("Button_GO"); // opens the list of buildings
        _game.Until(() => _game.IsShown("BuildingLayListPanel(Clone)"));
        Assert.False(_game.IsShown("AcquisitionModePanle(Clone)"));
    }

    /// <summary>With a slow server, the player may click again. The row of a used-up item disappears, and the row for gems takes its place.</summary>
    [Fact]
    public void Click_on_an_item_that_is_used_up_pays_no_gems()
    {
        TestGame.Give(ResourceType.RT_Gem, 1000);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = (int)Gold + 9000, Num = (int)Gold }], SelectedId: 0);
        _game.Pass(2);
        ItemSys.GetInstance().RequestUseItem(_pouch, (uint)Count(_pouch), SelectedItemId: 0); // as if the answer to earlier clicks came late
        _game.Until(() => !_game.IsShown("Button_UserItem"));
        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        _game.Press("Button_UserGem");
        _game.Pass(2);
        Assert.Equal(gems, PlayerSys.GetInstance().GetResource_Gemstone());
        _game.Press("Button_UserGem");
        _game.Until(() => PlayerSys.GetInstance().GetResource_Gemstone() < gems);
    }

    [Fact]
    public void Click_on_an_item_that_is_used_up_uses_no_item_in_the_next_row()
    {
        const int goldBox = 5002;
        Give(goldBox, 1);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = (int)Gold + 90_000, Num = (int)Gold }], SelectedId: 0);
        _game.Pass(2);
        ItemSys.GetInstance().RequestUseItem(_pouch, (uint)Count(_pouch), SelectedItemId: 0); // as if the answer to earlier clicks came late
        _game.Until(() => Count(_pouch) == 0);
        _game.Pass(0.1);
        _game.Press("Button_UserItem");
        _game.Pass(1);
        Assert.Equal(1, Count(goldBox));
    }

    /// <summary>The server can answer between the clicks. Then nothing is missing, but the button still offers the smallest amount.</summary>
    [Fact]
    public void Double_click_on_the_button_for_gems_pays_once()
    {
        TestGame.Give(ResourceType.RT_Gem, 1000);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = (int)Gold + 9000, Num = (int)Gold }], SelectedId: 0);
        _game.Pass(2);
        var (price, gems) = (_game.TextOf("Button_UserGem/Text"), PlayerSys.GetInstance().GetResource_Gemstone());
        _game.Press("Button_UserGem");
        _game.Pass(0.2);
        _game.Press("Button_UserGem");
        _game.Pass(1);
        Assert.Equal(price, $"{gems - PlayerSys.GetInstance().GetResource_Gemstone()}");
    }

    [Fact]
    public void Gems_are_not_paid_while_the_use_of_an_item_is_unanswered()
    {
        TestGame.Give(ResourceType.RT_Gem, 1000);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = (int)Gold + 9000, Num = (int)Gold }], SelectedId: 0);
        _game.Pass(2);
        var (gold, gems) = (Gold, PlayerSys.GetInstance().GetResource_Gemstone());
        ItemSys.GetInstance().RequestUseItem(_pouch, Count: 1, SelectedItemId: 0);
        Scene.FindAll<Button>().First(static button => button.Owner.Name == "Button_UserGem").Click();
        _game.Pass(1);
        Assert.Equal((gold + _goldInPouch, gems), (Gold, PlayerSys.GetInstance().GetResource_Gemstone()));
    }

    [Fact]
    public void No_more_boxes_are_opened_than_the_player_needs()
    {
        Give(_heroChoice, 8);
        Give(_fernsFragment, 5);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = _fernsFragment, Count = 30, Num = 5 }], SelectedId: 0);
        _game.Pass(0.5);
        _game.Press("Button_UserItem"); // opens one box, which contains ten fragments
        _game.Until(() => _game.IsShown("Button_UserItemMulti"));
        Assert.Equal("x2", _game.TextOf("Button_UserItemMulti"));
    }

    [Fact]
    public void Contents_of_a_box_also_count_if_they_arrive_after_the_answer()
    {
        Give(_heroChoice, 8);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = _fernsFragment, Count = 25 }], SelectedId: 0);
        _game.Pass(0.5);
        NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(MSG_RESP_USE_ITEM)); // the test reports this answer itself
        _game.Press("Button_UserItem");
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Item_UseRet, 0, new MSG_RESP_USE_ITEM()); // before the contents arrive
        _game.Until(() => _game.TextOf("Button_UserItemMulti") == "x2", "the number of boxes that the player needs");
    }

    [Fact]
    public void Player_is_told_if_star_shards_cannot_become_fragments()
    {
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = _fernsFragment, Count = 25 }], SelectedId: 0);
        ItemSys.GetInstance().RequestShardToCard(_pouch, _fernsFragment, 1); // refused because a pouch isn't a star shard
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("This item can't be used right now.", _game.TextOf("Text_Msg1"));
    }

    [Fact]
    public void Several_random_boxes_can_be_opened_whatever_the_first_one_brought()
    {
        const int cardBox = 5203;
        const int rareCard = 1400042; // only some boxes contain it
        Give(cardBox, 8);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = rareCard, Count = 1000 }], SelectedId: 0);
        _game.Pass(0.5);
        _game.Press("Button_UserItem");
        _game.Until(() => _game.IsShown("Button_UserItemMulti"));
    }

    [Fact]
    public void Ticket_opens_the_screen_for_drawing_cards_above_the_bag()
    {
        const int ticket = 105;
        _game.ReachLevel(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.CardDraw)!.Level);
        Give(ticket, 1);
        var bag = UIMgr.instance.OpenPanel<ItemViewPanel>();
        bag.RequestItemData(tabId: 0);
        _game.Until(() => _game.IsShown("Text_GoodsName"));
        bag.SelectSingleItem(ticket);
        _game.Press("Btn_Used");
        _game.Until(static () => UIMgr.instance.PanelOpened<HeroCardPumpingPanel>());
        _game.Pass(1);
        Assert.True(UIMgr.instance.PanelOpened<ItemViewPanel>());
    }

    [Fact]
    public void Refused_use_of_another_item_keeps_the_amount_to_sell()
    {
        OpenBag();
        _game.Press("Button_Tab4");
        UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(_starfish);
        _game.Server!.Game.Send(new ItemMsg.MSG_RESP_USE_ITEM { RetCode = (int)ItemRetCode.Msg_Error_Arg_Error });
        _game.WaitForMessage("This item can't be used right now.");
        Assert.Equal("1", _game.TextOf("InputField_Used"));
    }

    [Fact]
    public void Repeated_presses_buy_only_once()
    {
        const int missing = 300;
        using var serverMayAnswer = new ManualResetEventSlim();
        var (gems, gold) = (PlayerSys.GetInstance().GetResource_Gemstone(), Gold);
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = (int)gold + missing, Num = (int)gold }], SelectedId: 0);
        _game.Pass(1);
        var price = uint.Parse(_game.TextOf("Button_UserGem"));
        _game.WaitsForServers = false;
        _game.Server!.Game.Received += (_, _) => serverMayAnswer.Wait();
        // The last press comes twelve seconds after the first. Even then, the unanswered request isn't sent again.
        for (var press = 0; press < 3; press++)
        {
            _game.Press("Button_UserGem");
            _game.Pass(6);
        }

        serverMayAnswer.Set();
        _game.WaitsForServers = true;
        _game.Until(() => Gold >= gold + missing, "the gold");
        _game.Pass(1);
        Assert.Equal(gems - price, PlayerSys.GetInstance().GetResource_Gemstone());

        // After the answer, the same request is a new purchase.
        PlayerSys.GetInstance().RequestExchange((int)price, ResourceType.RT_Gold);
        _game.Until(() => PlayerSys.GetInstance().GetResource_Gemstone() == gems - (2 * price), "the second purchase");
    }

    [Fact]
    public void Uncollected_resources_are_offered_first()
    {
        _game.Clock.Pass(400);
        _game.Pass(15); // until the game has asked for the server's time
        _game.Until(() => ResourceBuildingSys.GetInstance().FindCollectable(ResourceType.RT_Crystal) > 0);
        var held = PlayerSys.GetInstance().GetPlayerResource().Crystal;
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Crystal, Count = int.MaxValue, Num = (int)held }], SelectedId: 0);
        _game.Until(() => Scene.FindAll<Label>().Any(static label => label.PlainText == "Collect"));
        _game.Press("Item0/Button_GO");
        _game.Until(() => PlayerSys.GetInstance().GetPlayerResource().Crystal > held);
        _game.Until(() => Scene.FindAll<Label>().All(static label => label.PlainText != "Collect"));
    }

    [Fact]
    public void Maps_show_treasures_and_compasses_lead_to_the_sky_gate()
    {
        const int map = 5411;
        const int compass = 5412;
        _game.ReachLevel(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.TreasureMaps)!.Level);
        Give(map, 2);
        Give(compass, 1);
        do // closes the panels that announce new levels
        {
            UIMgr.instance.CloseAll();
            _game.Pass(2);
        }
        while (UIMgr.instance.HasPanel(UILayer.Input));
        var maps = Count(map); // new levels have also brought some maps
        Use(map);
        _game.Until(() => _game.IsShown("Button_OK"), "the question");
        Assert.Equal(maps, Count(map));
        _game.Press("Button_OK");
        _game.Until(() => Count(map) == maps - 1);
        _game.Pass(1);
        _game.Press("Btn_Go");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD);
        _game.Pass(1);
        Use(map); // now the question also warns that the first treasure will disappear
        _game.Until(static () => UIMgr.instance.PanelOpened<MessageInfoWithItemPanel>());
        Assert.Equal(maps - 1, Count(map));
        _game.Press("Button_OK");
        _game.Until(() => Count(map) == maps - 2);
        _game.Pass(1);
        _game.ClosePanels();
        Use(compass);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && IsAtGate(), "the sky gate");

        static bool IsAtGate()
        {
            const int skyGate = 801;
            var units = MainMapSys.GetInstance().map!.logic.homeLayerLogic;
            return units.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId()) is { } island && Vector3.Distance(island.data.worldPos, units.GetUnitDataByNpcId(skyGate)!.worldPos) < 1000;
        }

        void Use(int item)
        {
            OpenBag();
            UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(item);
            _game.Pass(1);
            _game.Press("Btn_Used");
        }
    }

    private static int Count(int item) => ItemSys.GetInstance().GetItemCount(item);

    private void Give(int item, int count)
    {
        var wanted = Count(item) + count;
        SysMgr.GetInstance().SendGMCommand($"give {item} {count}");
        _game.Until(() => Count(item) == wanted);
    }

    private void OpenBag()
    {
        _game.Press("Btn_Menu_Item");
        _game.Until(() => _game.IsShown("Text_GoodsName"));
    }

    private void CloseRewards()
    {
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("GO_Rewards"));
    }
}
