using GameUtils;
using ItemMsg;
using SkiaSharp;
using Vantor.Data.Language;
using Vantor.Data.Materials;
using Vantor.Data.Scheme;
using Vantor.LocalServices;
using Vantor.Tests.Core;
using Vantor.UI.AcquisitionMode;

namespace Vantor.Tests.Data;

/// <summary>Tests the game's real tables and texts through the systems that use them.</summary>
public sealed partial class GameDataTests
{
    /// <summary>The lowest raid tier, 1, as a grade: the tier times 100. In higher tiers, boxes can hold fragments of more heroes.</summary>
    private const int _lowestGrade = 100;

    private static readonly string _bundles = Path.Combine(Folders.Shipped, "bundles");

    [Fact]
    public void Tables_are_loaded_when_the_game_starts()
    {
        using var game = TestGame.Playing();
        var tables = SchemeMgr.singleton;
        var hero = tables.GetHeroInfoMgr().GetHeroInfoListByJob(0)![0]; // 0 stands for all jobs

        Assert.NotNull(tables.GetBuildingInfoMgr().GetBuildingInfo(1, 0));
        Assert.DoesNotContain("NULL:", GameStringMgr.GetInstance().GetGameString(hero.NameId));
        Assert.Equal(hero.Id, tables.GetItemInfoMgr().GetHeroIdBytHeroCardId(tables.GetItemInfoMgr().GetHeroCard(hero.Id)!.ItemId));
        Assert.Equal(hero.Id, tables.GetItemInfoMgr().GetHeroIdBytFragId(tables.GetItemInfoMgr().GetHeroFragment(hero.Id)!.ItemId));
        Assert.NotNull(MaterialMgr.GetInstance().GetUIGrayMaterial());
    }

    [Fact]
    public void Every_manager_finds_its_tables()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        foreach (var getter in typeof(SchemeMgr).GetMethods().Where(method => method.Name.StartsWith("Get") && method.Name.EndsWith("Mgr")))
        {
            var manager = getter.Invoke(SchemeMgr.singleton, null)!;
            foreach (var table in manager.GetType().GetFields().Where(field => field.FieldType.IsDefined(typeof(TableAttribute), false)))
            {
                var read = typeof(SchemeTable).GetMethod("Find")!.MakeGenericMethod(table.FieldType).Invoke(null, ["data_scheme.vantor_ab"]);
                Assert.True(read != null, $"{manager.GetType().Name}.{table.Name}");
            }
        }
    }

    [Fact]
    public void Each_star_makes_a_hero_stronger()
    {
        using var game = TestGame.Playing();
        foreach (var hero in SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfoListByType(HeroType.HT_ARMY)!)
        {
            Assert.All(hero.StartInfoList.Zip(hero.StartInfoList.Skip(1)), static stars =>
                Assert.True(stars.Second.Hp > stars.First.Hp * 1.04 && stars.Second.Atk > stars.First.Atk * 1.04));
        }
    }

    [Fact]
    public void Main_quests_give_building_cards_before_they_are_needed()
    {
        using var game = TestGame.Playing();
        var ownedItems = new Dictionary<int, int>();
        for (var quest = QuestOf(GlobalInfo.FirstQuest); quest != null; quest = QuestOf(quest.NextQuest))
        {
            const int raiseBuilding = 60;
            var step = quest.StepInfoList[0]; // QuestValue1 is the kind of building, QuestValue6 the level that it must reach
            for (var level = 2; step.SubType == raiseBuilding && level <= step.QuestValue6; level++)
            {
                var row = level - 1; // quests count levels from 1, the building table from 0
                foreach (var price in SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(step.QuestValue1, row)!.aBuildingLevelInfo.UpItem)
                {
                    ownedItems[price.ItemId] = ownedItems.GetValueOrDefault(price.ItemId) - price.Num;
                    Assert.True(ownedItems[price.ItemId] >= 0, $"Quest {quest.Name}, level {level}");
                }
            }
            quest.Reward.ForEach(reward => ownedItems[reward.ItemId] = ownedItems.GetValueOrDefault(reward.ItemId) + reward.Num);
        }
        Assert.NotEmpty(ownedItems);

        static QuestInfo? QuestOf(int id) => SchemeMgr.singleton.GetQuestInfoMgr()._QuestInfoList._List.GetValueOrDefault(id);
    }

    [Fact]
    public void Last_box_of_a_chapter_opens_with_its_last_quest()
    {
        var tables = ReadTables();
        // QuestNum is the number of completed quests that a reward box requires.
        Assert.All(tables.Get<QuestChapterInfoList>()._List, chapter => Assert.Equal(
            tables.Get<QuestInfoList>()._List.Values.Count(quest => quest.ChapterId == chapter.Key), chapter.Value.ChapterRewardList[^1].QuestNum));
    }

    [Fact]
    public void Boxes_listed_as_sources_of_an_item_contain_this_item()
    {
        var tables = ReadTables();
        var items = tables.Get<ItemInfoList>()._List;
        foreach (var (itemId, sources) in tables.Get<AcquisitionModeInfoList>()._List)
        {
            Assert.All(sources._TypeList.Where(static source => source.AccessType == AcquisitionModeItem.UseItem), source => Assert.Contains(itemId, GainsOf(items[source.AccessValue])));
        }

        // Returns the items that the player can get by using an item. Resources have negative ids.
        IEnumerable<int> GainsOf(ItemInfo item) => (EM_SuperType)item.SuperType switch
        {
            EM_SuperType.E_Res => [-item.value1],
            EM_SuperType.E_HangItem => [-item.value5], // as much of this resource as the island produces in some hours
            // The player chooses a fragment (E_CardShard).
            EM_SuperType.E_Shard => items.Values.Where(static card => card.SuperType == (int)EM_SuperType.E_CardShard).Select(static card => card.Id),
            EM_SuperType.E_GiftPack => item.GiftPackList.Select(static choice => choice.ItemId),
            // Boxes with a value1 take their content from this row of the drop list.
            EM_SuperType.E_Box or EM_SuperType.E_PlunderArenaAward_Shop when item.value1 > 0 =>
                tables.Get<DropListInfo>()._List[item.value1]._List.SelectMany(entry => tables.Get<DropInfoDic>()._List[entry]._List).Select(static item => item.ItemId),
            // Without a value1, this type of box takes its content from the table of gifts.
            EM_SuperType.E_PlunderArenaAward_Shop => tables.Get<GiftInfoList>()._List[item.Id].ResContent.SelectMany(item => item.ItemId < 0 ? [item.ItemId] : GainsOf(items[item.ItemId]).Prepend(item.ItemId)),
            _ => [],
        };
    }

    [Fact]
    public void Each_box_with_a_building_card_is_named_as_its_source()
    {
        var tables = ReadTables();
        foreach (var (box, content) in tables.Get<GiftInfoList>()._List)
        {
            Assert.All(content.ResContent.Where(item => item.ItemId > 0 && IsBuildingCard(tables.Get<ItemInfoList>()._List[item.ItemId])),
                card => Assert.Contains(tables.Get<AcquisitionModeInfoList>()._List[card.ItemId]._TypeList, source => source.AccessType == AcquisitionModeItem.UseItem && source.AccessValue == box));
        }
    }

    [Fact]
    public void Sky_Arena_is_named_as_a_source_of_building_cards()
    {
        var tables = ReadTables();
        // Raid boxes, which the player opens in the Sky Arena, can contain all cards that upgrades need.
        var cards = tables.Get<BuildingInfoList>()._List.Values.SelectMany(static building => building.BuildingLevelInfoList).SelectMany(static level => level.UpItem)
            .Select(static price => price.ItemId).ToHashSet();
        Assert.NotEmpty(cards);
        Assert.All(cards, card => Assert.Contains(
            tables.Get<AcquisitionModeInfoList>()._List[card]._TypeList, static source => source.AccessType == AcquisitionModeItem.Go && source.AccessValue == (int)Feature.SkyArena));
    }

    [Fact]
    public void Building_cards_in_raid_boxes_are_needed_for_upgrades()
    {
        const int goldenBox = 5803;
        const int openedBoxes = 200; // their content is random
        var tables = ReadTables();
        var box = tables.Get<GiftInfoList>()._List[goldenBox];
        var cards = Enumerable.Range(0, openedBoxes).SelectMany(_ => ItemArea.OpenBox(tables, box, new PlayerState { PlunderArena = { MaxSeasonGradeId = _lowestGrade } })).Select(gain => tables.Get<ItemInfoList>()._List[gain.ItemId]).Where(IsBuildingCard).ToHashSet();
        Assert.NotEmpty(cards);
        // The card's value1 is the kind of building.
        Assert.All(cards, card => Assert.Contains(tables.Get<BuildingInfoList>()._List[card.value1].BuildingLevelInfoList, level => level.UpItem.Exists(price => price.ItemId == card.Id)));
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 2, false)] // the player has the two cards that the last upgrade costs
    [InlineData(2, 0, false)]
    public void Raid_boxes_only_hold_cards_that_the_player_can_use(int decorationLevel, uint heldCards, bool isInBoxes)
    {
        const int woodenBox = 5801;
        const int decoration = 90; // has three levels, counted from 0
        const int decorationCard = 1400090;
        const int openedBoxes = 100; // their content is random
        var tables = ReadTables();
        var player = new PlayerState { PlunderArena = { MaxSeasonGradeId = _lowestGrade }, Items = { Data = { new ITEM_INFO { ItemId = decorationCard, Count = heldCards } } } };
        const int tower = 40;
        const int towerCard = 1400040;
        // The player can't use the cards of other buildings, because these have reached their highest level.
        foreach (var (kind, building) in tables.Get<BuildingInfoList>()._List.Where(static row => row.Key != tower))
        {
            player.UnlockedBuildings.Data[kind] = kind == decoration ? decorationLevel : building.BuildingLevelInfoList.Count - 1;
        }
        var cards = Enumerable.Range(0, openedBoxes).SelectMany(_ => ItemArea.OpenBox(tables, tables.Get<GiftInfoList>()._List[woodenBox], player))
            .Where(gain => IsBuildingCard(tables.Get<ItemInfoList>()._List[gain.ItemId])).Select(static gain => gain.ItemId).ToHashSet();
        Assert.Equal(isInBoxes ? [towerCard, decorationCard] : [towerCard], cards.Order());
    }

    [Fact]
    public void Servers_use_updated_tables_unless_they_are_damaged()
    {
        var downloads = Directory.CreateTempSubdirectory("vantor-test-").FullName;
        var tables = new DesignTables([downloads, _bundles], static _ => { });
        Assert.NotEmpty(tables.Get<ItemInfoList>()._List);
        Replace(BundleWriter.Pack([])); // a valid update without tables
        Assert.Empty(tables.Get<ItemInfoList>()._List);
        Replace([1, 2, 3]); // a damaged update
        Assert.NotEmpty(tables.Get<ItemInfoList>()._List);
        Directory.Delete(downloads, recursive: true);

        void Replace(byte[] bundle)
        {
            File.WriteAllBytes(Path.Combine(downloads, SchemeTable.Bundle), bundle);
            tables.Refresh();
        }
    }

    [Fact]
    public void Servers_do_not_read_suspect_tables_until_these_are_replaced()
    {
        var downloads = Directory.CreateTempSubdirectory("vantor-test-").FullName;
        var update = Path.Combine(downloads, SchemeTable.Bundle);
        File.WriteAllBytes(update, BundleWriter.Pack([])); // without tables
        var tables = new DesignTables([downloads, _bundles], static _ => { }) { SuspectFolder = downloads };
        Assert.NotEmpty(tables.Get<ItemInfoList>()._List);
        File.Delete(update);
        tables.Refresh();
        Assert.NotEmpty(tables.Get<ItemInfoList>()._List);
        File.WriteAllBytes(update, BundleWriter.Pack([]));
        tables.Refresh();
        Assert.Empty(tables.Get<ItemInfoList>()._List);
        Directory.Delete(downloads, recursive: true);
    }

    [Fact]
    public void Chosen_language_is_remembered()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var texts = GameStringMgr.GetInstance();
        Assert.Equal("OK", texts.GetGameString(1));

        texts.ChangeLangue(texts.GlobalInfo.GlobalList.Find(language => language.PathName == "cn")!.LanguageId);
        Assert.Equal(("确定", "简体中文"), (texts.GetGameString(1), texts.GetLanguageName()));

        ProcessWide.RunResets(); // as if the game had been closed
        BareEngine.LoadAssets();
        Assert.Equal(("cn", "确定"), (GameStringMgr.GetInstance().CurLanguage, GameStringMgr.GetInstance().GetGameString(1)));

        const int traditionalChinese = 5;
        GameStringMgr.GetInstance().ChangeLangue(traditionalChinese);
        Assert.Equal(("確定", "繁體中文"), (GameStringMgr.GetInstance().GetGameString(1), GameStringMgr.GetInstance().GetLanguageName()));
    }

    [Fact]
    public void Arabic_name_does_not_reverse_a_sentence()
    {
        const int lostText = 306606; // begins with a name
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        const string name = "مرحبا";
        var layout = TextLayout.Make(GameStringMgr.GetInstance().GetGameString(lostText, $"<color=#74f696>{name}</color>", "5"), new TextFormat { Size = 20 });
        Assert.True(LeftOf(name) < LeftOf("beat"));

        float LeftOf(string word) => layout.BoxesOf(layout.Text.IndexOf(word, StringComparison.Ordinal), layout.Text.IndexOf(word, StringComparison.Ordinal) + word.Length)[0].Left;
    }

    /// <summary>The font has two commas: for simplified Chinese in the lower left corner, for traditional Chinese in the centre.</summary>
    [Fact]
    public void Language_decides_where_the_Chinese_comma_stands()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        Assert.InRange(FindComma("cn"), 0, 0.4);
        Assert.InRange(FindComma("tw"), 0.4, 0.6);

        // Returns the horizontal position of the comma, from 0 for the left edge of its square to 1 for the right edge.
        static double FindComma(string language)
        {
            var texts = GameStringMgr.GetInstance();
            texts.ChangeLangue(texts.GlobalInfo.GlobalList.Find(info => info.PathName == language)!.LanguageId);
            using var bitmap = TextLayout.Make("好，", new TextFormat { Size = 100 }).ToBitmap(SKColors.White, TextLook.Plain, scale: 1);
            var square = bitmap.Width / 2; // each of the two characters takes a square
            return Enumerable.Range(0, square).Where(x => Enumerable.Range(0, bitmap.Height).Any(y => bitmap.GetPixel(square + x, y).Alpha > 0)).Average() / square;
        }
    }

    private static DesignTables ReadTables() => new([_bundles], static _ => { });

    private static bool IsBuildingCard(ItemInfo item) => item.SuperType == (int)EM_SuperType.E_BuildCard;
}
