using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>How far the work on a building is. The tip goes when the time is up.</summary>
public sealed class UpgradeProcessTip : BuildingTipBase
{
    private TimeTextCtrl _TimeTextCtrl = null!;
    private Image _Image_Pro = null!;
    private float _Duration;

    public override bool ShowTip(BuildingData data, object? payload)
    {
        if (data.EndTime <= 0)
        {
            Destroy(Owner);
            return false;
        }
        _Duration = Math.Max(data.Duration, data.EndTime);
        _TimeTextCtrl.ShowTime(data.EndTime, aType: TimeTextType.FullTime_Days, hideHour: true);
        ShowProgress();
        return true;
    }

    /// <summary>It stays readable from high above.</summary>
    public override void SetScale(float scale) => base.SetScale(1);

    protected override void Created()
    {
        var controls = Owner.Controls();
        _Image_Pro = controls.Get<Image>("Image_pro");
        _TimeTextCtrl = controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
    }

    protected override void Frame()
    {
        ShowProgress();
        if (_TimeTextCtrl._Time <= 0)
        {
            Destroy(Owner);
        }
    }

    private void ShowProgress() => _Image_Pro.FillAmount = 1 - ((float)_TimeTextCtrl._Time / _Duration);
}
