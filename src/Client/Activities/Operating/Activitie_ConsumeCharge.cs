namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The page of an event that rewards spent gems and, on a second tab, topped-up gems.</summary>
public sealed class Activitie_ConsumeCharge : ActivitieContent_Base
{
    private Activitie_ConsumeCharge_Page _GO_Consume = null!;
    private Activitie_ConsumeCharge_Page _GO_Charge = null!;

    protected override string Banner => "Treasures"; // the picture at the top

    protected override int Rules => 405316; // id of the text that explains the event

    protected override string Dates => FormatDays("MM.dd");

    protected override void Init()
    {
        base.Init();
        _GO_Consume = AddPage("GO_Consume", Activitie_ConsumeCharge_PageType.Consume);
        _GO_Charge = AddPage("GO_Charge", Activitie_ConsumeCharge_PageType.Charge);
        var pages = Controls.Get("GO_Pages").AddComponent<TabCtrl>();
        pages.InitTab("Button_Page");
        pages.ItemSelectEvent += (_, selected, index) =>
        {
            var page = (Activitie_ConsumeCharge_PageType)index == Activitie_ConsumeCharge_PageType.Consume ? _GO_Consume : _GO_Charge;
            page.Owner.SetActive(selected);
        };
        pages.SetSelectedTab((int)Activitie_ConsumeCharge_PageType.Consume);
    }

    /// <summary>Requests the progress again, because the player may have spent or topped up gems elsewhere.</summary>
    protected override void Activated()
    {
        base.Activated();
        Events.RequestProgress();
    }

    protected override void Show()
    {
        base.Show();
        _GO_Consume.Show(ActivitieData);
        _GO_Charge.Show(ActivitieData);
    }

    private Activitie_ConsumeCharge_Page AddPage(string name, Activitie_ConsumeCharge_PageType type)
    {
        var page = Controls.Get(name).AddComponent<Activitie_ConsumeCharge_Page>();
        page.PageType = type;
        page.LeaveEvent += GoToFeature;
        return page;
    }
}
