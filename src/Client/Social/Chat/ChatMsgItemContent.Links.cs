using System.Globalization;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Team;
using Vantor.UI.WorldMap;

namespace Vantor.UI.ChatFriend;

/// <content>The links in messages, and what they do. In method names, <c>Herf</c> stands for href, a link.</content>
public sealed partial class ChatMsgItemContent
{
    private const int _alreadyInGuildText = 86003;

    /// <summary>The feature that must be open to the player to use a link.</summary>
    private static readonly Dictionary<HrefType, FunctionOpenType> _features = new()
    {
        [HrefType.Team] = Feature.Teams,
        [HrefType.TeamTreasure] = Feature.Teams,
        [HrefType.PK] = Feature.WorldMap,
        [HrefType.Guild] = Feature.Guild,
        [HrefType.BorderlandMatch] = Feature.WorldMap,
    };

    private static bool _isOpenArenaPeak => UIMgr.instance.PanelOpened<ArenaPeakViewPanel>();

    /// <summary>Shows the guild to which a link invites, or tells the player why joining isn't possible.</summary>
    private static void ClickHerf_Guild(string id, string server)
    {
        var guilds = GuildSys.GetInstance();
        if (guilds.hasGuild)
        {
            Toast(_alreadyInGuildText);
            return;
        }
        if (guilds.CanJoinOrExplain(SharedTexts.JoinGuildAgainIn) && ulong.TryParse(id, out var guild) && int.TryParse(server, out var serverId))
        {
            Log.Info($"点击加入联盟 id {guild}"); // "The player has clicked to join the guild."
            guilds.GetGuildInfoById(guild, serverId);
        }
    }

    /// <summary>Applies to join the team of the player who has sent the link, or tells the player why that isn't possible.</summary>
    /// <param name="view">The view in which the sender was, as the number of an <see cref="E_ViewStatus"/>.</param>
    private void ClickHerf_Team(string view)
    {
        const int alreadyInTeamText = 202047;
        const int linkExpiredText = 202045;
        const int teamIsOnMapText = 202048;
        const int teamIsElsewhereText = 80;
        const ulong linkSeconds = 50;
        var senderView = (E_ViewStatus)(int.TryParse(view, out var number) ? number : 0);
        if (TeamController.singleton.HasTeam(PlayerSys.OwnId))
        {
            Toast(alreadyInTeamText);
        }
        else if (SysMgr.GetInstance().ServerTime_Second > (ulong)_data!.sendTime + linkSeconds)
        {
            Toast(linkExpiredText);
        }
        else if (senderView != SceneController.CurView && !(IsIslandOrWorldMap(senderView) && IsIslandOrWorldMap(SceneController.CurView)))
        {
            Toast(senderView == E_ViewStatus.WORLD ? teamIsOnMapText : teamIsElsewhereText);
        }
        else if (TeamMgr.instance is { } teams)
        {
            teams.TeamJoinPlayer(_data.senderId);
        }
    }

    /// <summary>Whether the view is the player's island or the world map. A team's link from one of them also works in the other.</summary>
    private static bool IsIslandOrWorldMap(E_ViewStatus view) => view is E_ViewStatus.HOME or E_ViewStatus.WORLD;

    /// <summary>Sends the player's island to another player's island on the world map.</summary>
    /// <param name="isBeside">Whether to stop directly beside the other island, or only near it.</param>
    private static void SailTo(string x, string y, bool isBeside)
    {
        if (!WorldMapSystem.CanGoToMainMap()
            || WorldMapSystem.Instance.currentMap is not MainMap map
            || !int.TryParse(x, CultureInfo.InvariantCulture, out var worldX)
            || !int.TryParse(y, CultureInfo.InvariantCulture, out var worldY))
        {
            return;
        }
        var target = new Vector2Int(worldX, worldY);
        var point = map.GetClientWorldPosByServerWorldPos(target);
        if (!map.data.range.Contains(new Vector2(point.X, point.Z)))
        {
            return; // a changed client can send any numbers, and searching for a way to a place far outside the map would take hours
        }
        if (isBeside)
        {
            map.logic.homeLayerLogic.unitLayoutInfo.GetApprochPos_Player(map.GetCellPosByServerWorldPos(target), out var beside);
            target = map.GetServerWorldPosByHomePos(beside);
        }
        // Value 0: no menu opens when the island arrives.
        if (WorldMapSystem.Instance.RequestMoveToTargetPos(target, new PathData.ArrivedAttachment(EPathSource.ToTarget, value: 0).Pack()))
        {
            UIMgr.instance.CloseAll();
        }
    }

    private void OnHerfClick()
    {
        var self = PlayerSys.OwnId;
        if (!ChatFriendUIMgr.instance!.LinkPause.IsOver || _data!.senderId == self || ChatMsgFactory.ReadHrefCode(_data.msgContent) is not var (type, arguments))
        {
            return;
        }
        // If the player can't use links now, these methods say why.
        if (WorldUIUtil.singleton.IsPVP(self, showTips: true) || WorldUIUtil.singleton.IsBorderlandMatching(showTips: true)
            || !_features.TryGetValue(type, out var feature) || !PlayerSys.GetInstance().CheckFunctionOrExplain(feature))
        {
            return;
        }
        if (type is (HrefType.Team or HrefType.TeamTreasure or HrefType.PK) && _isOpenArenaPeak)
        {
            const int cannotJoinText = 509011;
            const int cannotTravelText = 509013;
            Toast(feature == Feature.Teams ? cannotJoinText : cannotTravelText);
            return;
        }
        switch (type)
        {
            case HrefType.Team or HrefType.TeamTreasure:
                ClickHerf_Team(view: arguments[1]);
                break;
            case HrefType.PK: // a player who looks for a duel
                SailTo(x: arguments[2], y: arguments[3], isBeside: true);
                break;
            case HrefType.Guild:
                ClickHerf_Guild(id: arguments[0], server: arguments[1]);
                break;
            case HrefType.BorderlandMatch: // a player who searches for opponents in the borderland
                SailTo(x: arguments[1], y: arguments[2], isBeside: false);
                break;
        }
    }
}
