using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guild;

/// <summary>The panel in which the guild's leader or deputy books the time of the hunt.</summary>
public sealed class GuildHuntBookingPanel : UIBase_Panel
{
    private HuntEvenings _evenings = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntBookingPanel_prefab;

    public override void OnCreate()
    {
        _evenings = new HuntEvenings(this, Controls.Get<InfiniteScrollView2>("Content"), Choose);
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Booking", () =>
        {
            if (_evenings.curSelectItem is { } chosen)
            {
                GuildHuntingSys.GetInstance().RequestBookingGuildHunt(chosen.Weekday, chosen.StartHour);
            }
        });
        this.Hear(SysMessageTypes.SMT_GuildHunt_OnBooking, () => Close());
        Choose(null);
    }

    private void Choose(HuntingTime? time)
    {
        _evenings.curSelectItem = time;
        Controls.Get<Image>("Btn_Booking").SetGrey(time == null);
    }
}
