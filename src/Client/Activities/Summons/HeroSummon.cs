using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The view of the gifts for drawing heroes: all steps, and a button that claims the gift that has been reached.</summary>
public sealed class HeroSummon : ActivityBase
{
    private const int _endsIn = 405267;
    private const int _rules = 405350;
    private const int _missing = 406004;
    private const int _allReached = 406005;
    private const int _over = 677187;

    private InfiniteScrollView3 content = null!;
    private SceneObject go_HeroSummonItemPfb = null!;

    /// <summary>The step whose gift can be claimed; null for none.</summary>
    private HeroSummonInfo? _waiting;

    private static HeroSummonSys Event => HeroSummonSys.GetInstance();

    private static List<HeroSummonInfo> Steps => SchemeMgr.singleton.GetActivityInfoMgr().GetHeroSummonActivityInfo()._HeroSummonInfoList;

    protected override void Init()
    {
        go_HeroSummonItemPfb = ABResourcesFolder.GetInstance().UI.Activity.HeroSummon.Prefab.HeroSummon_Item_prefab.LoadTemplate();
        content = Controls.Get<InfiniteScrollView3>("Content");
        content._OnItemShow += static (cell, index) => cell.GetOrAddComponent<HeroSummon_Item>().InitItem(index, Steps[index]);
        content._OnGetItem += static (cell, _) => cell.GetComponent<HeroSummon_Item>();
        var info = Controls.Get("Button_Info");
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(Text(_rules), info));
        Controls.OnClick("Button_GO", OnButtonGoClick);
        Controls.Get("Text_Time").AddComponent<TimeTextCtrl>().TimeOverEvent += OnTimeOverEvent;
        HearWhileShown(SysMessageTypes.SMT_Activity_HeroSummon_Update, Show);
        this.Hear<MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD>(SysMessageTypes.SMT_Activity_HeroSummon_GetReward, On_SMT_Activity_HeroSummon_GetReward);
    }

    protected override void Show()
    {
        var left = Event.GetHeroSummonRemainTime();
        Controls.Get("GO_Time").SetActive(left > 0);
        Controls.Get("Text_Time").GetComponent<TimeTextCtrl>()!.ShowTime(left, styleTxt: Text(_endsIn) + "{0}", aType: TimeTextType.TwoTime);
        content.Init(Steps.Count, go_HeroSummonItemPfb, Refresh: true);
        SetAwardState(isOver: left <= 0);
        RefreshTab();
    }

    /// <summary>Shows the gift that can be claimed, and how many draws are missing for the next one.</summary>
    /// <param name="isOver">Whether the event is over, so that draws no longer count.</param>
    private void SetAwardState(bool isOver)
    {
        _waiting = Steps.Find(Event.CanReward);
        Controls.Get("Image_Claim").SetActive(_waiting != null);
        Controls.Get("Button_GO").SetCaption(Text(_waiting == null ? SharedTexts.Go : SharedTexts.Claim));
        var next = Steps.Find(static step => step.PumpCount > Event.Count);
        Controls.Get<Label>("Text_Tip").Text = isOver ? Text(_over) : next == null ? Text(_allReached) : Text(_missing, (next.PumpCount - Event.Count).ToString());
        content.SetSelectedItem(_waiting == null ? -1 : Steps.IndexOf(_waiting));
        content.SetContentPosByItemId(Math.Max(0, Steps.IndexOf(_waiting ?? next ?? Steps[^1])));
    }

    private void OnButtonGoClick()
    {
        if (_waiting != null)
        {
            Event.ReceiveReward(_waiting.List);
            return;
        }
        Leave(FunctionOpenType.抽卡);
    }

    private void On_SMT_Activity_HeroSummon_GetReward(int Result, MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD reply)
    {
        if (Result == 0 && Steps.Find(step => step.List == reply.ListId) is { } step)
        {
            RewardInfo.ShowGained(step.RewardList);
        }
        Show();
        OnTimeOverEvent();
    }

    /// <summary>Closes the view when the event is over, unless there are still gifts to claim.</summary>
    private void OnTimeOverEvent()
    {
        Controls.Get("GO_Time").SetActive(Event.GetHeroSummonRemainTime() > 0);
        if (!Event.IsRunning)
        {
            CloseActivity();
        }
    }
}
