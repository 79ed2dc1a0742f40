using System.Collections;
using GuildQuestMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Guild.Quest;

/// <summary>The divination screen: the player draws one of several cards and gets its rewards.</summary>
public sealed class GuildDivinationPanel : UIBase_Panel
{
    private const int _glowEffectId = 20011;
    private const float _secondsUntilOthersAreTurned = 1;
    private const float _secondsUntilDetails = 2;

    /// <summary>The dealt cards. The card that the player draws leaves the list.</summary>
    private readonly List<GuildDivinationPanel_CardItem> cardItemList = [];

    private MSG_RESP_DIVINATION_LOAD? divinationLoadData;

    /// <summary>Number of cards that the player has drawn today.</summary>
    private ulong usedTimes;

    /// <summary>Raised when the screen closes; the argument is whether the player can draw another card.</summary>
    public event Action<bool>? GuildDivinationPanelCloseEvent;

    private static GuildQuestSys Quests => GuildQuestSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Divination.Prefab.GuildDivinationPanel_prefab;

    /// <summary>Whether the player can draw a card.</summary>
    public static bool CanDrawCard() => !GuildSys.GetInstance().IsGuildBeingFounded() && Quests.GetDivinationRefreshData()?.HasRewards == true;

    /// <summary>Whether the player can draw another card. Until the cards are loaded, this is the last known state.</summary>
    public bool GetHasDivination() => divinationLoadData is { RetCode: 0 } cards ? usedTimes < cards.TotalTimes : CanDrawCard();

    public override void OnClosed()
    {
        base.OnClosed();
        GuildDivinationPanelCloseEvent?.Invoke(GetHasDivination());
    }

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Backdrops.Show(Controls.Get("GO_Stage"), "GuildFortune.prefab");
        CloseWith("Button_Close");
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(GuildContribution, GuildMoney);
        this.Hear<MSG_RESP_DIVINATION_LOAD>(SysMessageTypes.SMT_GuildQuest_Divination_Load, ShowCards);
        this.Hear<MSG_RESP_DIVINATION_OPEN>(SysMessageTypes.SMT_GuildQuest_Divination_Open, ShowDrawResult);
        this.HearResult(SysMessageTypes.SMT_CrossDay, static result =>
        {
            if (result == SysMgr.NewDayBegins)
            {
                Quests.RequestDivination(); // a new day brings new cards
            }
        });
        Quests.RequestDivination();
    }

    private static DivinationInfo? GetCard(int id) => SchemeMgr.singleton.GetGuildInfoMgr().GetDivinationInfo(id);

    private void ShowCards(MSG_RESP_DIVINATION_LOAD load)
    {
        divinationLoadData = load;
        if (load.RetCode != 0)
        {
            return;
        }
        usedTimes = load.UsedTimes;
        if (load.UsedTimes < load.TotalTimes)
        {
            DealCards(load.Cards);
        }
        else
        {
            ShowDetails(load.SelectedCards, isDivinationOpen: false); // the card was drawn before
        }
    }

    private void DealCards(IEnumerable<int> cards)
    {
        const int pickCardText = 84303;
        Controls.Get("Content").DestroyAllChildNow(); // removes yesterday's cards, which may be hidden behind the details
        cardItemList.Clear();
        Controls.Get("GO_Details").SetActive(false);
        Controls.Get("GO_Card").SetActive(true);
        foreach (var card in cards)
        {
            var item = ResourcesManager.Instance.Instantiate(
                ABResourcesFolder.GetInstance().UI.Guild.Divination.Prefab.GuildDivinationPanel_CardItem_prefab, Controls.Get("Content").Transform)!
                .AddComponent<GuildDivinationPanel_CardItem>();
            item.InitItem(card, GetCard(card));
            item.CardItemClickEvent += OnCardItemClickEvent;
            cardItemList.Add(item);
        }
        Controls.Get<Label>("Text_Tip").Text = Text(pickCardText);
    }

    private void OnCardItemClickEvent(GuildDivinationPanel_CardItem chosen)
    {
        PlayUIEffect(chosen.Owner, _glowEffectId);
        Quests.RequestOpen(chosen.CardId);
        cardItemList.Remove(chosen);
        cardItemList.ForEach(static card => card.Lock());
        StartRoutine(TurnOthers([.. cardItemList]));
    }

    private static IEnumerator TurnOthers(GuildDivinationPanel_CardItem[] others)
    {
        yield return Wait.Seconds(_secondsUntilOthersAreTurned);
        foreach (var card in others.Where(static card => card != null)) // a card is null if new cards have been dealt in the meantime
        {
            card.ClickRotate();
        }
    }

    private void ShowDrawResult(MSG_RESP_DIVINATION_OPEN drawn)
    {
        if (drawn.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(drawn.RetCode, "The card can't be drawn");
            Quests.RequestDivination(); // the card may be one of yesterday's
            return;
        }
        usedTimes = drawn.UsedTimes;
        StartRoutine(ShowDetailsSoon(drawn.SelectedCards));
    }

    private IEnumerator ShowDetailsSoon(int card)
    {
        yield return Wait.Seconds(_secondsUntilDetails);
        ShowDetails(card, isDivinationOpen: true); // the card was just drawn
    }

    /// <param name="isDivinationOpen">Whether the player has just drawn the card and gets its rewards.</param>
    private void ShowDetails(int id, bool isDivinationOpen)
    {
        const int fortuneText = 84302;
        const int giftsText = 84393;
        Controls.Get("GO_Details").SetActive(true);
        Controls.Get("GO_Card").SetActive(false);
        if (GetCard(id) is not { } card)
        {
            return;
        }
        Controls.Get<Image>("Image_Card").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Large(card.Icon);
        Controls.Get<Label>("Text_Tip").Text = Text(fortuneText);
        Controls.Get<Label>("Text_Title").Text = Text(card.Desc1);
        Controls.Get<Label>("Text_Desc").Text = Text(card.Desc2);
        QuestReward[] rewards = [.. card.Reward, .. card.GuildRes.Select(AsReward), .. card.Res.Select(AsReward)];
        RewardCells.Show(Controls.Get("GO_Rewards"), rewards);
        if (isDivinationOpen)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList(rewards, Text(giftsText), "");
        }

        // In a reward, a negative id stands for a resource.
        static QuestReward AsReward(QuestReward resource) => new() { ItemId = -resource.ItemId, Num = resource.Num };
    }
}
