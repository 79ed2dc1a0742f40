using GuildMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guild;

/// <summary>The panel with the guilds that compete in the next hunt of the player's guild.</summary>
public sealed class GuildHuntGroupPanel : UIBase_Panel
{
    private IReadOnlyList<ST_GUILD_HUNT_GUILD_INFO> _groupList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntGroupPanel_prefab;

    public override void OnCreate()
    {
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list._OnItemShow += (row, index) => row.GetOrAddComponent<GuildHuntGroupItem>().Init(_groupList[index]);
        CloseWith("Btn_Close");
        this.Hear<MSG_RESP_GUILD_HUNT_GROUP_MEMBERS>(SysMessageTypes.SMT_GuildHunt_GetGroupInfo, reply =>
        {
            _groupList = reply.Guilds;
            list.Init(_groupList.Count, ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntGroupItem_prefab.LoadTemplate());
        });
        GuildHuntingSys.GetInstance().RequestGuildHuntGroupMembers();
    }

    public void Init(GUILD_HUNT_SESSION session)
    {
        Controls.Get<Label>("Text_Session").Text = Text(SharedTexts.NextHunt, HuntTexts.GetSessionStr(session));
    }
}
