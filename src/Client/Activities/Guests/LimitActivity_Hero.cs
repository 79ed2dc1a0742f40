using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.UI.Account;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Role;

namespace Vantor.UI.Activity;

/// <summary>The page of a guest hero. Its button accepts the hero and, while the hero stays, leads to the card draw.</summary>
public sealed class LimitActivity_Hero : ActivityBase
{
    private const string _pictureFolder = "UI/Activity/LimitActivity/LimitHero/Sprite/HeroIcon";
    private const int _staysForText = 20804;
    private const int _leavesInText = 20807;
    private const int _heroHasLeftText = 20808;
    private const int _drawCardsText = 335003;

    private TimeTextCtrl Text_ButtonTime = null!;

    /// <summary>Position of the hero's picture in the skin.</summary>
    private Vector2 _heroPosition;

    private int _race;

    /// <summary>Whether the player has accepted the hero, even if the server hasn't answered yet.</summary>
    private bool _HasGet;

    /// <summary>Begins when the player accepts the hero, because the same button then opens the card draw.</summary>
    private ClickPause _clickPause;

    /// <summary>Whether the hero is with the player, so that the button leads to the card draw.</summary>
    private bool DrawStatus;

    public int ActivityId { get; set; }

    private static Activity_LimitHeroSys Event => Activity_LimitHeroSys.GetInstance();

    protected override void Init()
    {
        Text_ButtonTime = Controls.Get("Text_ButtonTime").AddComponent<TimeTextCtrl>();
        Text_ButtonTime.TimeOverEvent += () => CloseActivity();
        _heroPosition = Controls.Get<Image>("Image_Hero").RectTransform.AnchoredPosition;
        Controls.Get("HeroPositionList").AddComponent<HeroPositionCtrl>().PanelId = HeroPositionCtrl.EventPanel;
        Controls.OnClick("Button_Open", OnButton_OpenClick);
        Controls.OnClick("Button_Info", OnButton_InfoClick);
        Controls.OnClick("Image_Race", OnImage_RaceClick);
        HearWhileShown(SysMessageTypes.SMT_Activity_LimitHero_Refresh, Show);
        HearWhileShown(SysMessageTypes.SMT_Hero_Refresh, (_, notice) =>
        {
            HeroFirstShow.IntroduceNewHeroes(notice);
            Show();
        });
    }

    protected override void Show()
    {
        var info = SchemeMgr.singleton.GetActivityInfoMgr().GetLimitHeroInfo(ActivityId);
        if (info == null || Event.GetAcitivity(ActivityId) is not { } activity || SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(info.MarkId, Star: 1) is not { } hero)
        {
            return;
        }
        Controls.Get<Image>("Image_Base").Sprite = UIResourcesMgr_Base.GetIconFromPath(_pictureFolder, $"{info.BackGround}.png");
        Controls.Get<Image>("Image_Hero").Sprite = UIResourcesMgr_Base.GetIconFromPath(_pictureFolder, $"{info.HeroIcon}.png");
        Controls.Get<Image>("Image_Hero").RectTransform.AnchoredPosition = _heroPosition + new Vector2(info.IconPosx, info.IconPosy);
        _race = hero.aHeroBaseInfo.Race;
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(_race);
        Controls.Get<Label>("Text_ActivityName").Text = Text(activity.Name);
        Controls.Get<Label>("Text_ActivityDesc").Text = Text(activity.Desc);
        Controls.Get<Label>("Text_HeroName").Text = Text(hero.aHeroBaseInfo.NameId);
        Controls.Get<Label>("Text_Nick").Text = Text(hero.aHeroBaseInfo.NicknameId);
        Controls.Get<Label>("Text_Time").Text = GetDates(info, activity.ExpireAt);
        Controls.Get<HeroPositionCtrl>("HeroPositionList").Show(hero);
        ShowButton(activity);
        RefreshTab();
    }

    /// <summary>Returns the first and the last day of the event; empty if neither the table nor the server limits it.</summary>
    private static string GetDates(LimitHeroInfo info, long expireAt)
    {
        var tools = UITools.GetInstance();
        var seconds = info.Duration * SysMgr.SecondsADay;
        if (tools.ToServerTime(info.StartTime, "yyyy-MM-dd HH:mm:ss") is > 0 and var start) // despite the method's name, in UTC
        {
            return $"{tools.FormateTimeUTC(start, "MM/dd")} - {tools.FormateTimeUTC(start + seconds, "MM/dd")}";
        }
        return expireAt == Activity_LimitHeroSys.Endless ? "" : $"{tools.FormateTime4(expireAt - seconds, "MM/dd")} - {tools.FormateTime4(expireAt, "MM/dd")}";
    }

    private void ShowButton(ACTIVITY_LIMIT_TIME activity)
    {
        var leaveTime = Event.GetLimitHeroExpTime(activity.MarkId);
        _HasGet = activity.BGet;
        DrawStatus = activity.BGet && leaveTime > SysMgr.Now;
        Controls.Get<Label>("Text_ButtonName").Text = (DrawStatus, activity.BGet) switch
        {
            (true, _) => Text(_drawCardsText),
            (false, true) => Text(_heroHasLeftText),
            _ => Text(_staysForText, (activity.HeroLimitTime / SysMgr.SecondsADay).ToString()),
        };
        var hasTime = DrawStatus || (!activity.BGet && activity.ExpireAt != Activity_LimitHeroSys.Endless);
        Controls.Get("Text_ButtonTime").SetActive(hasTime);
        Controls.Get<Image>("Button_Open").SetGrey(activity.BGet && !DrawStatus);
        if (hasTime)
        {
            Text_ButtonTime.ShowTime((DrawStatus ? leaveTime : activity.ExpireAt) - SysMgr.Now, styleTxt: Text(DrawStatus ? _leavesInText : SharedTexts.EventEndsIn), aType: TimeTextType.TwoTime);
        }
    }

    private static void OnButton_InfoClick() => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.GuestHeroes);

    /// <summary>Shows which races are strong against which.</summary>
    private void OnImage_RaceClick() => UIMgr.instance.OpenPanel<RaceRelationTip4>().Show(_race);

    private void OnButton_OpenClick()
    {
        if (!_HasGet)
        {
            _HasGet = true;
            _clickPause = ClickPause.Begin();
            Event.RequestGetLimitHero(ActivityId);
        }
        else if (DrawStatus && _clickPause.IsOver)
        {
            GoToFeature(Feature.CardDraw);
        }
    }
}
