using GmInterface;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>Steps of gems that the player spends, and on another page of those that he tops up. The server counts both.</summary>
public sealed class Activitie_ConsumeCharge : Activitie_Steps
{
    private const int _spend = 677160;
    private const int _topUp = 405374;

    private QUESTS_TYPE _kind = QUESTS_TYPE.QtConsume;

    protected override string Banner => "Treasures";

    protected override int Rules => 405316;

    protected override QUESTS_TYPE Kind => _kind;

    protected override void Init()
    {
        base.Init();
        var pages = Controls.Get("GO_Pages").AddComponent<TabCtrl>();
        pages.InitTab("Button_Page");
        pages.SetSelectedTab(0);
        pages.ItemSelectEvent += (_, selected, page) =>
        {
            if (selected)
            {
                _kind = page == 0 ? QUESTS_TYPE.QtConsume : QUESTS_TYPE.QtRecharge;
                Show();
            }
        };
        Controls.OnClick("Button_GO", () => Leave(_kind == QUESTS_TYPE.QtConsume ? FunctionOpenType.钻石商店 : FunctionOpenType.钻石购买));
    }

    protected override void Show()
    {
        base.Show();
        Controls.Get("Button_GO").SetCaption(Text(_kind == QUESTS_TYPE.QtConsume ? _spend : _topUp));
    }

    protected override uint ProgressOf(List<ACTIVITIES_QUESTS_SLOTS> steps) => steps.Select(step => StateOf(step)?.CurNum ?? 0).DefaultIfEmpty().Max();
}
