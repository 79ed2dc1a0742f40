using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A row with a builder.</summary>
public sealed class BuildingQueuePanel_QueueItem : SkinPart
{
    private const int _speedUpText = 6007;
    private const int _readyForWorkText = 677017;
    private const int _buildingAtLevelText = 6086;
    private const int _extraBuilderText = 20137;

    private TimeTextCtrl _time = null!;
    private BuildingQueueData _builder = null!;

    /// <summary>Total seconds that the current work takes.</summary>
    private float upTime;

    /// <summary>Raised when the panel has to close.</summary>
    public event Action? CloseQueuePanelEvent;

    /// <summary>
    /// Raised when the player clicks the button that leads to the expedition. The button is only for builders that require a stage; none does yet.
    /// </summary>
    public event Action? GoToDungeonEvent;

    /// <summary>Raised when the player clicks the button that leads to the mall, which sells this builder.</summary>
    public event Action? GoToMallEvent;

    /// <summary>Whether the player can hire this builder in the mall, for some days.</summary>
    private bool IsForHire => _builder.QueueType == EQueueType.Prop;

    /// <summary>Whether the player only has to reach a level to get this builder.</summary>
    private bool NeedsOnlyLevel => _builder is { QueueType: EQueueType.PassDungeon, IsLocked: true, NeedsStage: false };

    public void InitItem(BuildingQueueData builder)
    {
        _builder = builder;
        var isWorking = builder.BuildingData != null;
        Controls.Get("GO_Lock").SetActive(!isWorking && !builder.IsIdle);
        Controls.Get("GO_Idle").SetActive(builder.IsIdle);
        Controls.Get("Image_Building").Transform.Parent!.Owner.SetActive(isWorking);
        Controls.Get("GO_Work").SetActive(isWorking);
        Controls.Get("GO_QueueText").SetActive(isWorking && IsForHire);
        Controls.Get("Button_Use").SetCaption(Text(isWorking ? _speedUpText : SharedTexts.Go));
        if (builder.BuildingData is { } building)
        {
            ShowWork(building);
        }
        else
        {
            Controls.Get<Label>("Text_Tip").Text = builder.IsIdle ? Text(_readyForWorkText) : DescribeHowToGet();
        }
        ShowButtons();
    }

    protected override void Created()
    {
        _time = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
        Controls.OnClick("Button_Use", OnUse);
        Controls.OnClick("Button_FreeComplete", () => FinishNow.Request(_builder.BuildingData!));
    }

    protected override void Frame()
    {
        if (_builder.BuildingData != null)
        {
            Controls.Get<Image>("Image_Pro").FillAmount = upTime > 0 ? (upTime - (float)_time._Time) / upTime : 1;
            ShowButtons();
        }
    }

    private void ShowWork(BuildingData building)
    {
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(building.BuildingId) is not { } kind)
        {
            return;
        }
        upTime = kind.BuildingLevelInfoList.ElementAtOrDefault(building.Level + 1)?.UpTime ?? 0;
        Controls.Get<Image>("Image_Building").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small_ByLevel(building.BuildingId, building.Level);
        Controls.Get<Label>("Text_Tip").Text = Text(_buildingAtLevelText, (building.Level + 1).ToString(), Text(kind.NameId));
        _time.ShowTime(building.EndTime, aType: TimeTextType.FullTime_Days); // EndTime is the number of seconds left
        if (IsForHire)
        {
            var timeLeft = Controls.Get("Text_QueueLastTime").GetOrAddComponent<TimeTextCtrl>();
            timeLeft.TimeOverEvent += () => CloseQueuePanelEvent?.Invoke();
            timeLeft.ShowTime(SysMgr.GetInstance().SecondsUntil(BuildingSys.GetInstance().GetBuildQueueExperTime()), aType: TimeTextType.FullTime_Days);
        }
    }

    private string DescribeHowToGet() => IsForHire ? Text(_extraBuilderText) : PlayerSys.GetInstance().DescribeMissing(Feature.SecondBuilder);

    private void ShowButtons()
    {
        var isFree = _builder.BuildingData != null && _time._Time <= UITools.GetInstance().GetFreeSpeedUpTime();
        Controls.Get("Button_FreeComplete").SetActive(isFree);
        Controls.Get("Button_Use").SetActive(!isFree && !NeedsOnlyLevel);
    }

    private static void OpenBuildingList()
    {
        var canPlaceMore = BuildingSys.GetInstance().GetCityUnBuildCount() > 0;
        if (canPlaceMore)
        {
            UIMgr.instance.OpenPanel<BuildingLayListPanel>().InitLayList(raceId: 0); // 0: of all races
            return;
        }
        UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(RaceId: 0);
    }

    /// <summary>Speeds up the work, shows possible work for an idle builder, or leads to where the player gets the builder.</summary>
    private void OnUse()
    {
        if (_builder.BuildingData is { } building)
        {
            FinishNow.FinishOrSpeedUp(building);
            return;
        }
        if (_builder.IsIdle)
        {
            CloseQueuePanelEvent?.Invoke();
            OpenBuildingList();
            return;
        }
        (_builder.NeedsStage ? GoToDungeonEvent : GoToMallEvent)?.Invoke();
    }
}
