using GameUtils;
using Vantor.Data.Language;
using Vantor.Data.Materials;
using Vantor.Data.Scheme;
using Vantor.LocalServices;
using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

/// <summary>Tests the game's real tables and texts through the systems that use them.</summary>
public sealed partial class GameDataTests
{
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
        using var bare = new BareEngine();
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
    public void Main_quests_give_building_cards_before_they_are_needed()
    {
        using var game = TestGame.Playing();
        var owned = new Dictionary<int, int>();
        for (var quest = QuestOf(GlobalInfo.FirstQuest); quest != null; quest = QuestOf(quest.NextQuest))
        {
            const int raiseBuilding = 60;
            var step = quest.StepInfoList[0]; // QuestValue1 is the kind of building, QuestValue6 the level that it must reach
            for (var level = 1; step.SubType == raiseBuilding && level < step.QuestValue6; level++)
            {
                foreach (var price in SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(step.QuestValue1, level)!.aBuildingLevelInfo.UpItem)
                {
                    owned[price.ItemId] = owned.GetValueOrDefault(price.ItemId) - price.Num;
                    Assert.True(owned[price.ItemId] >= 0, $"Quest {quest.Name}, level {level + 1}");
                }
            }
            quest.Reward.ForEach(reward => owned[reward.ItemId] = owned.GetValueOrDefault(reward.ItemId) + reward.Num);
        }
        Assert.NotEmpty(owned);

        static QuestInfo? QuestOf(int id) => SchemeMgr.singleton.GetQuestInfoMgr()._QuestInfoList._List.GetValueOrDefault(id);
    }

    [Fact]
    public void Last_chest_of_a_chapter_opens_with_its_last_quest()
    {
        var tables = new DesignTables([_bundles], static _ => { });
        Assert.All(tables.Get<QuestChapterInfoList>()._List, chapter => Assert.Equal(
            tables.Get<QuestInfoList>()._List.Values.Count(quest => quest.ChapterId == chapter.Key), chapter.Value.ChapterRewardList[^1].QuestNum));
    }

    [Fact]
    public void Boxes_contain_the_promised_items_and_only_useful_cards()
    {
        const int useItem = 1; // the item can be found by using another one
        var tables = new DesignTables([_bundles], static _ => { });
        var items = tables.Get<ItemInfoList>()._List;
        var drops = tables.Get<DropInfoDic>()._List;
        // Where an item says that it is found in a box, the box contains it.
        foreach (var (itemId, sources) in tables.Get<AcquisitionModeInfoList>()._List)
        {
            Assert.All(sources._TypeList.Where(static source => source.AccessType == useItem), source => Assert.Contains(itemId, GainsOf(items[source.AccessValue])));
        }

        // And each building card in a box says that it can be found there.
        foreach (var (box, content) in tables.Get<GiftInfoList>()._List)
        {
            Assert.All(content.ResContent.Where(item => item.ItemId > 0 && items[item.ItemId].SuperType == (int)EM_SuperType.E_BuildCard),
                card => Assert.Contains(tables.Get<AcquisitionModeInfoList>()._List[card.ItemId]._TypeList, source => source.AccessType == useItem && source.AccessValue == box));
        }

        const int goldenRaidBox = 5803;
        var gift = tables.Get<GiftInfoList>()._List[goldenRaidBox];
        var cards = Enumerable.Range(0, 200).SelectMany(_ => ItemArea.OpenBox(tables, gift, arenaClass: 1)).Select(gain => items[gain.ItemId]).Where(static item => item.SuperType == (int)EM_SuperType.E_BuildCard).ToHashSet();
        Assert.NotEmpty(cards);
        Assert.All(cards, card => Assert.Contains(tables.Get<BuildingInfoList>()._List[card.value1].BuildingLevelInfoList, level => level.UpItem.Exists(price => price.ItemId == card.Id)));

        // Returns the items that the player can get by using an item. Resources have negative ids. E_Shard can be exchanged for a fragment of any hero
        // (E_CardShard). E_Box and E_PlunderArenaAward_Shop are boxes. Those with a value1 take their content from that row of the drop list. Without it,
        // an E_Box is empty, and an E_PlunderArenaAward_Shop takes its content from the table of gifts.
        IEnumerable<int> GainsOf(ItemInfo item) => (EM_SuperType)item.SuperType switch
        {
            EM_SuperType.E_Res => [-item.value1],
            EM_SuperType.E_HangItem => [-item.value5], // brings some hours' production of this resource
            EM_SuperType.E_Shard => items.Values.Where(static card => card.SuperType == (int)EM_SuperType.E_CardShard).Select(static card => card.Id),
            EM_SuperType.E_GiftPack => item.GiftPackList.Select(static choice => choice.ItemId),
            EM_SuperType.E_Box or EM_SuperType.E_PlunderArenaAward_Shop when item.value1 > 0 => tables.Get<DropListInfo>()._List[item.value1]._List.SelectMany(entry => drops[entry]._List).Select(static item => item.ItemId),
            EM_SuperType.E_PlunderArenaAward_Shop => tables.Get<GiftInfoList>()._List[item.Id].ResContent.SelectMany(item => item.ItemId < 0 ? [item.ItemId] : GainsOf(items[item.ItemId]).Prepend(item.ItemId)),
            _ => [],
        };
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
    public void Chosen_language_is_remembered()
    {
        using var bare = new BareEngine();
        BareEngine.LoadAssets();
        var texts = GameStringMgr.GetInstance();
        Assert.Equal("OK", texts.GetGameString(1));

        texts.ChangeLangue(texts.GlobalInfo.GlobalList.Find(language => language.PathName == "cn")!.LanguageId);
        Assert.Equal(("确定", "简体中文"), (texts.GetGameString(1), texts.GetLanguageName()));

        ProcessWide.RunResets();
        BareEngine.LoadAssets();
        Assert.Equal(("cn", "确定"), (GameStringMgr.GetInstance().CurLanguage, GameStringMgr.GetInstance().GetGameString(1)));

        const int traditionalChinese = 5;
        GameStringMgr.GetInstance().ChangeLangue(traditionalChinese);
        Assert.Equal(("確定", "繁體中文"), (GameStringMgr.GetInstance().GetGameString(1), GameStringMgr.GetInstance().GetLanguageName()));
    }
}
