using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>The panel that ranks the guilds by their results in the last hunt.</summary>
public sealed class GuildHuntHistoryRankTips : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntHistoryRankTips_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate() => CloseWith("Btn_Close");

    /// <param name="list">The guilds, best first.</param>
    public void Init(List<ST_GUILD_HUNT_GUILD_INFO> list)
    {
        var rows = Controls.Get<InfiniteScrollView2>("Content");
        rows._OnItemShow += (row, index) =>
        {
            row.SetActive(true);
            row.GetOrAddComponent<GuildHuntHistoryRankItem>().Init(index, list[index]);
        };
        rows.Init(list.Count, Controls.Get("MiniRankItem"));
    }
}
