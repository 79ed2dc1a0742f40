using GuildWishMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Item;
using Vantor.UI.Account;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Guild.Wish;

/// <summary>The screen on which the members of a guild wish for fragments of heroes and cards of buildings.</summary>
public sealed class GuildWishPanel : UIBase_Panel
{
    /// <summary>The rewards for likes and gifts that the server hasn't answered yet. The answers arrive in the same order.</summary>
    private readonly Queue<QuestReward[]> _pendingRewards = [];

    /// <summary>The player's own wishes, newest first.</summary>
    private List<WISH_SLOTS> selfWishSlotsList = [];

    /// <summary>The wishes of other members, oldest first.</summary>
    private List<WISH_SLOTS> otherWishSlotsList = [];

    /// <summary>Despite the name, the server time in seconds at which the next day begins.</summary>
    private ulong dailyQuestTotalTime = SysMgr.GetInstance().GetNextDayTime();

    private InfiniteScrollView2 _list = null!;
    private SceneObject _rowTemplate = null!;
    private GoodsItem _selfFragment = null!;

    private static GuildWishSys Wishes => GuildWishSys.GetInstance();

    private static SelfWishData Self => Wishes.GetSelfWishData() ?? new SelfWishData();

    /// <summary>Whether the player has wishes left for today.</summary>
    private static bool canPublishWish => Self.UsedNum < Self.TotalNum;

    /// <summary>Whether the player has an open wish, which a new one would replace. The server reports the player's wishes earlier than the list of all wishes.</summary>
    private bool HasOwnWish => Wishes.HasUnansweredWish || (Wishes.GetGuildWishList() == null ? Self.SelfPublishMap.Count > 0 : selfWishSlotsList.Count > 0);

    private IEnumerable<WISH_SLOTS> UnlikedWishes => otherWishSlotsList.Where(static wish => !Self.SelfLikeMap.ContainsKey(wish.Id));

    private bool canOneKeyLike => UnlikedWishes.Any();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GuildWishPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Backdrops.Show(Controls.Get("GO_Stage"), "GuildWishes.prefab");
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(GuildContribution, GuildMoney);
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GuildWishItem_prefab.LoadTemplate();
        _list = Controls.Get<InfiniteScrollView2>("WishItemContent");
        _list._OnItemShow += OnItemShow;
        _selfFragment = Controls.Get("GO_SelfFragment").AddComponent<GoodsItem>();
        _selfFragment.ExplainOnClick();
        Controls.OnClick("Button_Close", () =>
        {
            Post(SysMessageTypes.SMT_GuildWish_ClosePanel);
            Close();
        });
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.GuildWishes));
        Controls.OnClick("Button_HelpRecord", static () => UIMgr.instance.OpenPanel<GuildWishRecordPanel>());
        Controls.OnClick("Button_OneKeyLike", OnOneKeyLikeClick);
        Controls.OnClick("Button_PublishHelp", OnPublishClick);
        RegisterSysMsg();
        CreateWishList();
        Controls.Get("GO_NoList").SetActive(false); // the list hasn't been loaded yet
    }

    public void RequestWishData() => Wishes.RequestLoadGuildWishList();

    /// <summary>Whether the server has reported wishes that the player can like, and the player hasn't opened this screen since.</summary>
    public static bool HasNews() => Wishes.GetSelfWishData() is { HintFlag: not 0 };

    /// <summary>
    /// Returns the rewards for a like (HelpAwardList) and for a gift (GiftAwardList). Wishes for heroes and for buildings bring equal rewards.
    /// </summary>
    private static WishQualityInfo? GetRewards(WISH_SLOTS wish) => SchemeMgr.singleton.GetGuildWishInfoMgr().GetWishQualityInfo((int)wish.Quality, (int)FRAGMENT_TYPE.FtHero);

    /// <summary>When a new day begins, reloads how many wishes the player can make.</summary>
    protected override void Frame()
    {
        var isNewDay = SysMgr.GetInstance().ServerTime_Second >= dailyQuestTotalTime;
        if (isNewDay)
        {
            dailyQuestTotalTime += SysMgr.SecondsADay;
            Wishes.RequestLoadGuildWish();
        }
    }

    private void RegisterSysMsg()
    {
        this.Hear(SysMessageTypes.SMT_GuildWish_ListLoad, CreateWishList);
        this.Hear(SysMessageTypes.SMT_GuildWish_Notice_ListChange, CreateWishList);
        this.Hear(SysMessageTypes.SMT_GuildWish_Notice_WishStatus, SetSelfInfo);
        this.Hear(SysMessageTypes.SMT_GuildWish_SelfStatus, SetSelfInfo);
        this.HearResult(SysMessageTypes.SMT_GuildWish_Like_Result, ShowAwardTip);
        this.HearResult(SysMessageTypes.SMT_GuildWish_Gift_Result, ShowAwardTip);
        this.HearResult(SysMessageTypes.SMT_GuildWish_Publish_Result, result =>
        {
            const int publishedText = 86524;
            if (result == 0)
            {
                Toast(publishedText);
            }
            else
            {
                Log.Error($"发布失败:{result}"); // "Publishing failed."
                Toast(MessagePanelMgr.GetRefusalText(result));
            }
        });
    }

    /// <summary>Updates the list, which stays where the player has scrolled to.</summary>
    private void CreateWishList()
    {
        var own = PlayerSys.OwnId;
        var all = Wishes.GetGuildWishList() ?? [];
        selfWishSlotsList = [.. all.Where(wish => wish.Role?.UserId == own).OrderByDescending(static wish => wish.PublishTime)];
        otherWishSlotsList = [.. all.Where(wish => wish.Role?.UserId != own).OrderBy(static wish => wish.PublishTime)];
        Controls.Get("GO_NoList").SetActive(all.Count == 0);
        _list.Init(otherWishSlotsList.Count, _rowTemplate, Refresh: true);
        Controls.Get<Image>("Button_OneKeyLike").SetGrey(!canOneKeyLike);
        SetSelfInfo();
    }

    private void SetSelfInfo()
    {
        var wish = selfWishSlotsList.FirstOrDefault();
        Controls.Get<Label>("Text_SelfWishCount").Text = $"{Self.TotalNum - Self.UsedNum}/{Self.TotalNum}";
        Controls.Get<Image>("Button_PublishHelp").SetGrey(!canPublishWish);
        Controls.Get("GO_SelfItem").SetActive(wish != null);
        if (wish != null)
        {
            Controls.Get<Label>("Text_SelfName").Text = Label.Escape(PlayerSys.GetInstance().GetPlayerData().Name);
            GuildWishItem.Write(wish, _selfFragment, Controls.Get<Label>("Text_SelfCount"), Controls.Get<Label>("Text_SelfLike"));
        }
    }

    private void OnItemShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<GuildWishItem>(added =>
        {
            added.LikeClickEvent += OnLikeClick;
            added.GiftClickEvent += OnGiftClick;
        });
        var wish = otherWishSlotsList[index];
        item.InitItem(wish, canLike: !Self.SelfLikeMap.ContainsKey(wish.Id), canGift: !Self.SelfGiftMap.ContainsKey(wish.Id));
    }

    private void OnLikeClick(WISH_SLOTS wish)
    {
        const int alreadyLikedText = 86518;
        if (Self.SelfLikeMap.ContainsKey(wish.Id))
        {
            Toast(alreadyLikedText);
            return;
        }
        AddPendingRewards(Wishes.LikeGuildWish(wish.Id), GetRewards(wish)?.HelpAwardList ?? []);
    }

    private void OnOneKeyLikeClick()
    {
        const int nothingToLikeText = 86523;
        if (!canOneKeyLike)
        {
            Toast(nothingToLikeText);
            return;
        }
        var rewards = InitOneKeyLikeAward();
        AddPendingRewards(Wishes.LikeGuildWish(WishItemId: 0), rewards); // 0 for all wishes
    }

    /// <summary>Returns the total rewards for liking all wishes that the player hasn't liked yet.</summary>
    private QuestReward[] InitOneKeyLikeAward()
    {
        var rewards = UnlikedWishes.SelectMany(static wish => GetRewards(wish)?.HelpAwardList ?? []).GroupBy(static reward => reward.ItemId);
        return [.. rewards.Select(static group => new QuestReward { ItemId = group.Key, Num = group.Sum(static reward => reward.Num) })];
    }

    private void OnGiftClick(WISH_SLOTS wish)
    {
        const int nothingToGiveText = 86521;
        const int alreadyGivenText = 86519;
        if (ItemSys.GetInstance().GetItemCount(GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId)) == 0)
        {
            Toast(nothingToGiveText);
        }
        else if (Self.SelfGiftMap.ContainsKey(wish.Id))
        {
            Toast(alreadyGivenText);
        }
        else if (Wishes.OneDayShow.CheckCanShow()) // the player can choose to be asked only once a day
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

    private void Give(WISH_SLOTS wish) => AddPendingRewards(Wishes.GiftGuildWish(wish.Id), GetRewards(wish)?.GiftAwardList ?? []);

    private void AddPendingRewards(bool isSent, IEnumerable<QuestReward> rewards)
    {
        if (isSent)
        {
            _pendingRewards.Enqueue([.. rewards]);
        }
    }

    private void ShowAwardTip(int result)
    {
        if (_pendingRewards.TryDequeue(out var rewards) && result == 0 && rewards.Length > 0)
        {
            RewardInfo.ShowGained(rewards);
        }
    }

    private void OnPublishClick()
    {
        const int noWishesLeftText = 86517;
        const int replaceWishText = 86526;
        if (!canPublishWish)
        {
            Toast(noWishesLeftText);
        }
        else if (HasOwnWish)
        {
            MessagePanelMgr.GetInstance().Ask(Text(replaceWishText), static () => UIMgr.instance.OpenPanel<GuildWishPublishPanel>());
        }
        else
        {
            UIMgr.instance.OpenPanel<GuildWishPublishPanel>();
        }
    }
}
