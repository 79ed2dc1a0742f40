using AccountMsg;
using Vantor.Game.WorldMap;
using Vantor.UI.Team;

namespace Vantor.UI.SimplePlayerInfo;

/// <content>
/// The part of the card about teams. It shows whether the other player is in a team, with the buttons to invite that player or ask to join.
/// </content>
public sealed partial class SimplePlayerInfoPanel
{
    private const int _captainText = 202024;
    private const int _teammateText = 202025;
    private const int _inTeamText = 202026;
    private const int _noTeamText = 202027;

    /// <summary>Whether the other player has no team, and can be invited.</summary>
    private bool _canInvite;

    private void InitTeamButtons()
    {
        Controls.OnClick("Btn_TeamRequst", () => TeamUp(teamMgr => teamMgr.TeamJoinPlayer(_userId)));
        Controls.OnClick("Btn_TeamInvite", () => TeamUp(teamMgr =>
        {
            var teams = TeamController.singleton;
            if (teams.HasTeam(PlayerSys.OwnId) && !teams.IsCaptain(PlayerSys.OwnId))
            {
                Toast(SharedTexts.OnlyCaptainInvites);
            }
            else if (teams.HasTeam(PlayerSys.OwnId) && !_canInvite)
            {
                Toast(Text(SharedTexts.PlayerHasTeam, $"<color=#74f696>{Label.Escape(_roleInfo!.Name)}</color>"));
            }
            else
            {
                teamMgr.TeamInvitePlayer(_userId);
            }
        }));
    }

    /// <summary>Runs an action if the player and the other player can be in one team, and closes the card.</summary>
    private void TeamUp(Action<TeamMgr> act)
    {
        if (!CheckFeatureOrExplain(Feature.Teams) || TeamMgr.instance is not { } teamMgr)
        {
            return;
        }
        if (!TeamInviteItem.CanInviteFromGuild(_roleInfo!.GuildId))
        {
            Toast(SharedTexts.OnlyOwnGuild);
            return;
        }
        act(teamMgr);
        Close();
    }

    private void ShowTeam(MSG_RESP_QUERY_ROLE_INFO role)
    {
        var teams = TeamController.singleton;
        var isOnWorldMap = _type == ModuleType.World; // the card was opened there
        var isInTeam = role.TeamId > 0;
        var isTeammate = teams.IsTeammateToSelf(_userId);
        var canAskToJoin = isInTeam && !teams.HasTeam(PlayerSys.OwnId);
        _canInvite = !isInTeam;
        Controls.Get("Text_State").SetActive(isOnWorldMap);
        Controls.Get("GO_Team").SetActive(isOnWorldMap && !isTeammate);
        Controls.Get("Btn_TeamRequst").SetActive(canAskToJoin);
        Controls.Get("Btn_TeamInvite").SetActive(!canAskToJoin);
        Controls.Get<Image>("Btn_TeamInvite").SetGrey(!role.OnlineFlag || !_canInvite);
        var teammateText = teams.IsCaptain(_userId) ? _captainText : _teammateText;
        var strangerText = isInTeam ? _inTeamText : _noTeamText;
        SetText("Text_State", Text(isTeammate ? teammateText : strangerText));
    }
}
