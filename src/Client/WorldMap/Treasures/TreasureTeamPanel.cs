using System.Globalization;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap;
using Vantor.UI.ChatFriend;
using Vantor.UI.Team;

namespace Vantor.UI.Treasure;

/// <summary>The panel for inviting others to a treasure hunt, in a chat channel that the player chooses.</summary>
public sealed class TreasureTeamPanel : UIBase_Info
{
    private const int _noGuildText = 93014;

    /// <summary>The channels, in the order of their tabs.</summary>
    private static readonly ChannelType[] _channels = [ChannelType.TeamHall, ChannelType.Guild, ChannelType.Nearby];

    private ChannelType _channel;

    /// <summary>Whether the player can send the invitation to the chosen channel.</summary>
    private bool CanInvite => _channel != ChannelType.Guild || GuildSys.GetInstance().hasGuild;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.TreasureMap.Prefab.TreasureTeamPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Send", Send);
        var tabs = Controls.Get("Tab").GetOrAddComponent<TabCtrl>();
        tabs.InitTab("Btn");
        tabs.ItemSelectEvent += (tab, isSelected, id) =>
        {
            if (!isSelected)
            {
                return;
            }
            _channel = _channels[id];
            if (!CanInvite)
            {
                Toast(_noGuildText);
                tab.Transform.Find("Select")!.Owner.SetActive(false); // so that the tab doesn't look selected
            }
        };
        tabs.SetSelectedTab(0);
    }

    public void InitUIInfo()
    {
        const int looksForTeamText = 507016;
        Controls.Get<Label>("Text_Content").Text = Text(looksForTeamText, PlayerSys.GetInstance().GetPlayerData().Level.ToString());
    }

    /// <summary>Sends the invitation to the chosen channel, and creates a team if the player has none yet.</summary>
    private void Send()
    {
        var teams = TeamController.singleton;
        var self = PlayerSys.OwnId;
        if (teams.myTeamInfo is { } team && (team.captain != self || team.members.Count == TeamMgr.MaxMembers))
        {
            Toast(team.captain != self ? SharedTexts.OnlyCaptain : SharedTexts.TeamIsFull);
            return;
        }
        if (!ChatSys.GetInstance().CheckPauseOrExplain())
        {
            return;
        }
        if (!teams.HasTeam(self))
        {
            TeamSys.GetInstance().RequestTeamCreate();
        }
        var link = ChatMsgFactory.GetHrefCode(
            HrefType.TeamTreasure, PlayerSys.GetInstance().GetPlayerData().Level.ToString(), ((int)SceneController.CurView).ToString(CultureInfo.InvariantCulture));
        if (CanInvite)
        {
            ChatSys.GetInstance().RequestSendMsg((int)_channel, _channel == ChannelType.Guild ? GuildSys.GetInstance().GuildData!.GuildId : 0, link, ChatMsgType.Herf);
        }
        Close();
    }
}
