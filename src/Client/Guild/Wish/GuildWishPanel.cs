using GuildWishMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Item;
using Vantor.UI.Account;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Main;

namespace Vantor.UI.Guild.Wish;

/// <summary>The guild's wishes: the player's own on top, and those of others, which he can like and give to.</summary>
public sealed class GuildWishPanel : UIBase_Panel
{
    /// <summary>What helping brings, in the order in which it was asked for: the answers come in the same.</summary>
    private readonly Queue<QuestReward[]> _awards = [];

    /// <summary>The oldest first.</summary>
    private List<WISH_SLOTS> otherWishSlotsList = [];

    private InfiniteScrollView2 _list = null!;
    private SceneObject _row = null!;
    private GoodsItem _selfFragment = null!;

    private static GuildWishSys Wishes => GuildWishSys.GetInstance();

    private static SelfWishData Self => Wishes.GetSelfWishData() ?? new SelfWishData();

    private static bool CanPublish => Self.UsedNum < Self.TotalNum;

    private IEnumerable<WISH_SLOTS> Unliked => otherWishSlotsList.Where(static wish => !Self.SelfLikeMap.ContainsKey(wish.Id));

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GuildWishPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Stages.Show(Controls.Get("GO_Stage"), "GuildWishes.prefab");
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().ShowGuildCapital();
        _row = ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GuildWishItem_prefab.LoadTemplate();
        _list = Controls.Get<InfiniteScrollView2>("WishItemContent");
        _list._OnItemShow += OnItemShow;
        _selfFragment = Controls.Get("GO_SelfFragment").AddComponent<GoodsItem>();
        _selfFragment.ExplainOnClick();
        Controls.OnClick("Button_Close", () =>
        {
            Post(SysMessageTypes.SMT_GuildWish_ClosePanel);
            Close();
        });
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(FunctionOpenType.联盟互助));
        Controls.OnClick("Button_HelpRecord", static () => UIMgr.instance.OpenPanel<GuildWishRecordPanel>());
        Controls.OnClick("Button_OneKeyLike", OnOneKeyLikeClick);
        Controls.OnClick("Button_PublishHelp", OnPublishClick);
        RegisterSysMsg();
        ShowWishes();
        Wishes.RequestLoadGuildWishList();
    }

    /// <summary>Somebody has a wish that the player hasn't seen.</summary>
    public static bool HasNews() => Wishes.GetSelfWishData() is { HintFlag: not 0 };

    /// <summary>Helpers get the same for heroes and for buildings.</summary>
    private static WishQualityInfo? GetRule(WISH_SLOTS wish) => SchemeMgr.singleton.GetGuildWishInfoMgr().GetWishQualityInfo((int)wish.Quality, (int)FRAGMENT_TYPE.FtHero);

    private void RegisterSysMsg()
    {
        foreach (var kind in (SysMessageTypes[])
        [
            SysMessageTypes.SMT_GuildWish_ListLoad, SysMessageTypes.SMT_GuildWish_Notice_ListChange, SysMessageTypes.SMT_GuildWish_Notice_WishStatus,
            SysMessageTypes.SMT_GuildWish_SelfStatus,
        ])
        {
            this.Hear(kind, ShowWishes);
        }
        this.HearResult(SysMessageTypes.SMT_GuildWish_Like_Result, ShowAward);
        this.HearResult(SysMessageTypes.SMT_GuildWish_Gift_Result, ShowAward);
        this.HearResult(SysMessageTypes.SMT_GuildWish_Publish_Result, result =>
        {
            const int published = 86524;
            if (result == 0)
            {
                Toast(published);
            }
            else
            {
                Log.Error($"发布失败:{result}");
                Toast(MessagePanelMgr.Refusal(result));
            }
            ShowWishes();
        });
    }

    private void ShowWishes()
    {
        var own = PlayerSys.GetInstance().GetUserId();
        var all = Wishes.GetGuildWishList() ?? [];
        otherWishSlotsList = [.. all.Where(wish => wish.Role.UserId != own).OrderBy(static wish => wish.PublishTime)];
        Controls.Get("GO_NoList").SetActive(Wishes.GetGuildWishList() is { Count: 0 });
        _list.Init(otherWishSlotsList.Count, _row, Refresh: true);
        SetSelfInfo(all.Where(wish => wish.Role.UserId == own).MaxBy(static wish => wish.PublishTime));
        Controls.Get<Image>("Button_OneKeyLike").SetGrey(!Unliked.Any());
    }

    private void SetSelfInfo(WISH_SLOTS? wish)
    {
        Controls.Get<Label>("Text_SelfWishCount").Text = $"{Self.TotalNum - Self.UsedNum}/{Self.TotalNum}";
        Controls.Get<Image>("Button_PublishHelp").SetGrey(!CanPublish);
        Controls.Get("GO_SelfItem").SetActive(wish != null);
        if (wish != null)
        {
            GuildWishItem.Write(wish, _selfFragment, Controls.Get<Label>("Text_SelfCount"), Controls.Get<Label>("Text_SelfLike"));
        }
    }

    private void OnItemShow(SceneObject row, int index)
    {
        if (!row.TryGetComponent<GuildWishItem>(out var item))
        {
            item = row.AddComponent<GuildWishItem>();
            item.LikeClickEvent += OnLikeClick;
            item.GiftClickEvent += OnGiftClick;
        }
        var wish = otherWishSlotsList[index];
        item.InitItem(wish, canLike: !Self.SelfLikeMap.ContainsKey(wish.Id), canGift: !Self.SelfGiftMap.ContainsKey(wish.Id));
    }

    private void OnLikeClick(WISH_SLOTS wish)
    {
        const int liked = 86518;
        if (Self.SelfLikeMap.ContainsKey(wish.Id))
        {
            Toast(liked);
            return;
        }
        Expect(Wishes.LikeGuildWish(wish.Id), GetRule(wish)?.HelpAwardList ?? []);
    }

    private void OnOneKeyLikeClick()
    {
        const int nothingLeft = 86523;
        if (!Unliked.Any())
        {
            Toast(nothingLeft);
            return;
        }
        var awards = Unliked.SelectMany(static wish => GetRule(wish)?.HelpAwardList ?? []).GroupBy(static award => award.ItemId);
        QuestReward[] sums = [.. awards.Select(static same => new QuestReward { ItemId = same.Key, Num = same.Sum(static award => award.Num) })];
        Expect(Wishes.LikeGuildWish(0), sums);
    }

    private void OnGiftClick(WISH_SLOTS wish)
    {
        const int hasNone = 86521;
        const int given = 86519;
        if (ItemSys.GetInstance().GetItemCount(GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId)) == 0)
        {
            Toast(hasNone);
        }
        else if (Self.SelfGiftMap.ContainsKey(wish.Id))
        {
            Toast(given);
        }
        else if (Wishes.OneDayShow.CheckCanShow())
        {
            var question = UIMgr.instance.OpenPanel<GiftConfirmPanel>();
            question.ShowPanel(wish);
            question.ConfirmButtonClickEvent += () => Give(wish);
        }
        else
        {
            Give(wish);
        }
    }

    private void Give(WISH_SLOTS wish) => Expect(Wishes.GiftGuildWish(wish.Id), GetRule(wish)?.GiftAwardList ?? []);

    private void Expect(bool isAsked, IEnumerable<QuestReward> award)
    {
        if (isAsked)
        {
            _awards.Enqueue([.. award]);
        }
    }

    private void ShowAward(int result)
    {
        if (_awards.TryDequeue(out var award) && result == 0 && award.Length > 0)
        {
            RewardInfo.ShowGained(award);
        }
    }

    private void OnPublishClick()
    {
        const int noneLeft = 86517;
        const int replace = 86526;
        if (!CanPublish)
        {
            Toast(noneLeft);
        }
        else if (Controls.Get("GO_SelfItem").ActiveSelf)
        {
            MessagePanelMgr.GetInstance().Ask(Text(replace), static () => UIMgr.instance.OpenPanel<GuildWishPublishPanel>());
        }
        else
        {
            UIMgr.instance.OpenPanel<GuildWishPublishPanel>();
        }
    }
}
