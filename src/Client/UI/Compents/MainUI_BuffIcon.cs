namespace Vantor.UI.Compents;

/// <summary>The icon that shows how long the player is still protected from raids.</summary>
public sealed partial class MainUI_BuffIcon : SkinPart
{
    private const int _protectedForText = 306014;

    private Image image_FillIcon = null!;
    private TimeTextCtrl timeTextCtrl = null!;

    /// <summary>Seconds that the whole protection lasts.</summary>
    private float protectTime;

    /// <param name="left">Seconds that are left; the icon is hidden at 0.</param>
    public void InitBuffIcon(float protectTime, float left)
    {
        this.protectTime = protectTime;
        Owner.SetActive(left > 0);
        timeTextCtrl.ShowTime(left, aType: TimeTextType.FullTime_Days);
    }

    protected override void Created()
    {
        image_FillIcon = Controls.Get<Image>("Image_Fill");
        timeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        timeTextCtrl.TimeOverEvent += () => Owner.SetActive(false);
        GetComponent<Button>()!.Clicked.Add(OnClick);
    }

    protected override void Frame()
    {
        if (timeTextCtrl._Time > 0)
        {
            image_FillIcon.FillAmount = (protectTime - (float)timeTextCtrl._Time) / protectTime;
        }
    }

    private void OnClick()
    {
        var left = UITools.GetInstance().FormateTime2((float)timeTextCtrl._Time, isRetainTopTwo: false);
        Toast(Text(_protectedForText, left));
    }
}
