using System.Globalization;
using Vantor.Game;

namespace Vantor.UI.Guild;

/// <summary>A time at which guilds can hunt, in the list of such times.</summary>
public sealed class GuildHuntBookingItem : SkinPart
{
    private static readonly Color _todayColor = Color.Parse("#FFC93C");

    private HuntingTime _huntTime = new();

    /// <summary>The colour of the weekday, unless the hunt is today.</summary>
    private Color _weekdayColor;

    public event Action<HuntingTime>? Clicked;

    /// <param name="bookingCount">Number of guilds that have booked this time.</param>
    /// <param name="isBooked">Whether the player's guild has booked it.</param>
    /// <param name="isChosen">Whether the player has chosen it, or the guild has booked it.</param>
    public void Init(HuntingTime huntTime, uint bookingCount, bool isBooked, bool isChosen)
    {
        _huntTime = huntTime;
        Controls.Get<Label>("Text_Num").Text = $"{bookingCount}";
        Controls.Get("GO_Booked").SetActive(isBooked);
        Controls.Get("Select").SetActive(isChosen);
        ShowDate();
    }

    protected override void Created()
    {
        _weekdayColor = Controls.Get<Label>("Text_Week").Color;
        Controls.OnClick("Btn", () => Clicked?.Invoke(_huntTime));
        SysTimer.GetInstance().AddOneSecondTimer(ShowDate);
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(ShowDate);

    /// <summary>Shows the date. Called every second, because a time that is over moves to the next week.</summary>
    private void ShowDate(float elapsed = 0)
    {
        var date = HuntTexts.DateOf(_huntTime.Weekday, _huntTime.StartHour);
        var isToday = date.Date == TimeHelper.GetTime_Second(SysMgr.Now).Date;
        Controls.Get("Text_Today").SetActive(isToday);
        Controls.Get<Label>("Text_Week").Text = HuntTexts.DayOf(date);
        Controls.Get<Label>("Text_Week").Color = isToday ? _todayColor : _weekdayColor;
        Controls.Get<Label>("Text_Hour").Text = date.ToString("H:mm", CultureInfo.InvariantCulture);
        Controls.Get<Label>("Text_Day").Text = date.ToString("yyyy/M/d", CultureInfo.InvariantCulture);
    }
}
