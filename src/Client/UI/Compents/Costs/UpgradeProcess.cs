namespace Vantor.UI.Compents;

/// <summary>A bar that fills while an upgrade runs, with the time that is left.</summary>
[ForContent]
public sealed class UpgradeProcess : SkinPart
{
    /// <summary>Frames between two updates of the bar. Smaller movements wouldn't be visible.</summary>
    private const int _framesPerRefresh = 30;

    private Image Image_pro = null!;
    private TimeTextCtrl Text_Time = null!;

    /// <summary>Seconds that the whole upgrade takes.</summary>
    private int MaxTime;
    private int _frames;

    /// <param name="MaxTime">Seconds that the whole upgrade takes.</param>
    /// <param name="CurTime">Seconds that are left.</param>
    public void Show(int MaxTime, int CurTime)
    {
        this.MaxTime = MaxTime;
        Text_Time.ShowTime(CurTime);
        Refresh();
    }

    protected override void Created()
    {
        Image_pro = Controls.Get<Image>("Image_pro");
        Text_Time = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
    }

    protected override void Frame()
    {
        if (++_frames == _framesPerRefresh)
        {
            Refresh();
        }
    }

    private void Refresh()
    {
        _frames = 0;
        Image_pro.FillAmount = Text_Time._Time <= 0 ? 1 : (float)((MaxTime - Text_Time._Time) / MaxTime);
    }
}
