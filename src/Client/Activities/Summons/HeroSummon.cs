using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page with the gifts for certain numbers of card draws.</summary>
public sealed class HeroSummon : ActivityBase
{
    private const int _eventEndsInText = 405267;
    private const int _rulesText = 405350;
    private const int _drawsToNextGiftText = 406004;
    private const int _allReachedText = 406005;
    private const int _eventOverText = 677187;

    private InfiniteScrollView3 content = null!;
    private SceneObject go_HeroSummonItemPfb = null!;

    /// <summary>The first step whose gift can be claimed; null for none.</summary>
    private HeroSummonInfo? _claimable;

    private static HeroSummonSys Event => HeroSummonSys.GetInstance();

    /// <summary>The steps of the event. Each has a number (List), the required number of draws (PumpCount), and a gift.</summary>
    private static List<HeroSummonInfo> Steps => SchemeMgr.singleton.GetActivityInfoMgr().GetHeroSummonActivityInfo()._HeroSummonInfoList;

    protected override void Init()
    {
        go_HeroSummonItemPfb = ABResourcesFolder.GetInstance().UI.Activity.HeroSummon.Prefab.HeroSummon_Item_prefab.LoadTemplate();
        content = Controls.Get<InfiniteScrollView3>("Content");
        content._OnItemShow += static (cell, index) => cell.GetOrAddComponent<HeroSummon_Item>().InitItem(index, Steps[index]);
        content._OnGetItem += static (cell, _) => cell.GetComponent<HeroSummon_Item>();
        var info = Controls.Get("Button_Info");
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(Text(_rulesText), info));
        Controls.OnClick("Button_GO", OnButtonGoClick);
        Controls.Get("Text_Time").AddComponent<TimeTextCtrl>().TimeOverEvent += OnTimeOverEvent;
        HearWhileShown(SysMessageTypes.SMT_Activity_HeroSummon_Update, Show);
        this.Hear<MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD>(SysMessageTypes.SMT_Activity_HeroSummon_GetReward, ShowClaimedGift);
    }

    protected override void Show()
    {
        var secondsLeft = Event.GetHeroSummonRemainTime();
        Controls.Get("GO_Time").SetActive(secondsLeft > 0);
        Controls.Get("Text_Time").GetComponent<TimeTextCtrl>()!.ShowTime(secondsLeft, styleTxt: Text(_eventEndsInText) + "{0}", aType: TimeTextType.TwoTime);
        content.Init(Steps.Count, go_HeroSummonItemPfb, Refresh: true);
        SetAwardState(isOver: secondsLeft <= 0);
        RefreshTab();
    }

    /// <summary>Shows the gift that can be claimed, and how many draws are missing for the next one.</summary>
    /// <param name="isOver">Whether the time for draws is over. Gifts can still be claimed.</param>
    private void SetAwardState(bool isOver)
    {
        _claimable = Steps.Find(Event.CanReward);
        Controls.Get("Image_Claim").SetActive(_claimable != null);
        Controls.Get("Button_GO").SetCaption(Text(_claimable == null ? SharedTexts.Go : SharedTexts.Claim));
        var next = Steps.Find(static step => step.PumpCount > Event.Count);
        var hint = next == null ? Text(_allReachedText) : Text(_drawsToNextGiftText, (next.PumpCount - Event.Count).ToString());
        Controls.Get<Label>("Text_Tip").Text = isOver ? Text(_eventOverText) : hint;
        content.SetSelectedItem(_claimable == null ? -1 : Steps.IndexOf(_claimable));
        content.SetContentPosByItemId(Math.Max(0, Steps.IndexOf(_claimable ?? next ?? Steps[^1])));
    }

    private void OnButtonGoClick()
    {
        if (_claimable != null)
        {
            Event.ReceiveReward(_claimable.List);
            return;
        }
        GoToFeature(Feature.CardDraw);
    }

    private void ShowClaimedGift(int Result, MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD reply)
    {
        if (Result == 0 && Steps.Find(step => step.List == reply.ListId) is { } step)
        {
            RewardInfo.ShowGained(step.RewardList);
        }
        Show();
        OnTimeOverEvent();
    }

    /// <summary>Shows that the event is over. Closes the panel if no gift is left to claim.</summary>
    private void OnTimeOverEvent()
    {
        if (Event.GetHeroSummonRemainTime() <= 0)
        {
            Controls.Get("GO_Time").SetActive(false);
            Controls.Get<Label>("Text_Tip").Text = Text(_eventOverText);
        }
        if (!Event.IsRunning) // IsRunning stays true while a gift can be claimed
        {
            CloseActivity();
        }
    }
}
