using GuildMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guild;

/// <summary>The guilds that will hunt on the same evening.</summary>
public sealed class GuildHuntGroupPanel : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntGroupPanel_prefab;

    public override void OnCreate()
    {
        var list = Controls.Get<InfiniteScrollView2>("Content");
        IReadOnlyList<ST_GUILD_HUNT_GUILD_INFO> guilds = [];
        list._OnItemShow += (row, index) => row.GetOrAddComponent<GuildHuntGroupItem>().Init(guilds[index]);
        CloseWith("Btn_Close");
        this.Hear<MSG_RESP_GUILD_HUNT_GROUP_MEMBERS>(SysMessageTypes.SMT_GuildHunt_GetGroupInfo, reply =>
        {
            guilds = reply.Guilds;
            list.Init(guilds.Count, ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntGroupItem_prefab.LoadTemplate());
        });
        GuildHuntingSys.GetInstance().RequestGuildHuntGroupMembers();
    }

    public void Init(GUILD_HUNT_SESSION session)
    {
        const int next = 85544;
        Controls.Get<Label>("Text_Session").Text = Text(next, HuntTexts.GetSessionStr(session));
    }
}
