using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>The tip with the progress and the remaining time of work on a building.</summary>
public sealed class UpgradeProcessTip : BuildingTipBase
{
    /// <summary>The countdown; null until the tip is first visible. A tip can be created while the main screen is hidden.</summary>
    private TimeTextCtrl? _TimeTextCtrl;
    private Image _Image_Pro = null!;
    private BuildingData? _building;

    /// <summary>Seconds that the whole construction or upgrade takes.</summary>
    private float _Duration;

    /// <summary>Shows the work on a building. Returns false, and destroys the tip, if the work is done.</summary>
    public override bool ShowTip(BuildingData data, object? payload)
    {
        if (data.EndTime <= 0) // the seconds that are left
        {
            Destroy(Owner);
            return false;
        }
        _building = data;
        ShowTime();
        return true;
    }

    public override void SetVisible(bool isVisible) => Owner.SetActive(isVisible);

    /// <summary>Keeps the natural size, so that the time stays readable from high above.</summary>
    public override void SetScale(float scale) => base.SetScale(1);

    protected override void Created()
    {
        var controls = Owner.Controls();
        _Image_Pro = controls.Get<Image>("Image_pro");
        _TimeTextCtrl = controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        ShowTime();
    }

    protected override void Frame()
    {
        ShowProgress();
        if (_TimeTextCtrl!._Time <= 0)
        {
            Destroy(Owner);
        }
    }

    private void ShowTime()
    {
        if (_building == null || _TimeTextCtrl == null)
        {
            return;
        }
        _Duration = Math.Max(_building.Duration, _building.EndTime); // at least the time that is left, or the progress would be negative
        _TimeTextCtrl.ShowTime(_building.EndTime, aType: TimeTextType.FullTime_Days, hideHour: true);
        ShowProgress();
    }

    private void ShowProgress() => _Image_Pro.FillAmount = 1 - ((float)_TimeTextCtrl!._Time / _Duration);
}
