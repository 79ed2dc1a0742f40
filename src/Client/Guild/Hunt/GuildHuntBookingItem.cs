using System.Globalization;

namespace Vantor.UI.Guild;

/// <summary>An evening on which can be hunted.</summary>
public sealed class GuildHuntBookingItem : SkinPart
{
    private HuntingTime _huntTime = new();

    public event Action<HuntingTime>? Clicked;

    /// <param name="cnt">Guilds that have booked it.</param>
    public void Init(HuntingTime ht, uint cnt, bool isBooked, bool isChosen)
    {
        _huntTime = ht;
        var date = HuntTexts.DateOf(new() { Weekday = ht.Weekday, Hour = ht.StartHour });
        Controls.Get<Label>("Text_Num").Text = $"{cnt}";
        Controls.Get<Label>("Text_Week").Text = HuntTexts.DayOf(date);
        Controls.Get<Label>("Text_Hour").Text = date.ToString("H:mm", CultureInfo.InvariantCulture);
        Controls.Get<Label>("Text_Day").Text = date.ToString("yyyy/M/d", CultureInfo.InvariantCulture);
        Controls.Get("GO_Booked").SetActive(isBooked);
        Controls.Get("Select").SetActive(isChosen);
    }

    protected override void Created() => Controls.OnClick("Btn", () => Clicked?.Invoke(_huntTime));
}
