using FriendMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of FriendArea for help: friends shorten each other's upgrades. Each day, a player can give help <c>FrinedHelpNum</c> times, and
/// receive help <c>FriendHelpGetNum</c> times.
/// </content>
internal sealed partial class FriendArea
{
    private const int _secondsBetweenHelpRequests = 90;

    private void RegisterHelpRequests()
    {
        On<MSG_REQUEST_RECV_BUILDING_UPGRADE>(request =>
        {
            // The player helps one friend or, with user 0, all friends who have asked for help.
            foreach (var friend in State.HelpWanted.Select(static wanted => wanted.RoleId).Distinct().Where(friend => request.UserId == 0 || friend == request.UserId).ToArray())
            {
                var helps = Math.Min(RemoveHelpRequests(friend), GlobalInfo.FrinedHelpNum - State.HelpsGiven);
                State.HelpsGiven += helps;
                Purse.Gain(Points(GlobalInfo.FrinedHelpGetPoint, helps));
            }
            Send(new MSG_RESP_RECV_BUILDING_UPGRADE { UserId = request.UserId });
        });
        Session.Construction.UpgradeBegan += AskFriends;
    }

    /// <summary>Removes a friend's requests for help, and returns how many there were.</summary>
    private int RemoveHelpRequests(ulong friend)
    {
        var ended = State.HelpWanted.Where(request => request.RoleId == friend).Select(static request => request.Index).ToList();
        State.HelpWanted.RemoveAll(request => request.RoleId == friend);
        if (ended.Count > 0)
        {
            Send(new MSG_NOTICE_FS_BUILDING_UPGRADE { UserId = friend, RemoveHelp = { ended }, GotNum = (uint)State.HelpsReceived });
        }
        return ended.Count;
    }

    /// <summary>Adds a friend's request for help, and schedules the next one.</summary>
    private void ReceiveHelpRequest()
    {
        Later(_secondsBetweenHelpRequests, ReceiveHelpRequest);
        var friend = Find(State.Friends).FirstOrDefault(friend => _server.IsOnline(friend.Role.UserId) && !State.HelpWanted.Exists(request => request.RoleId == friend.Role.UserId));
        if (friend == null || !IsOpen(Feature.FriendsHelp) || State.HelpsGiven + State.HelpWanted.Count >= GlobalInfo.FrinedHelpNum)
        {
            return;
        }
        // LastHelp is the id of the last request. It rises with each request, so the building varies.
        var building = friend.Buildings[(int)(State.LastHelp % (ulong)friend.Buildings.Count)];
        var wanted = new RECV_BUILDING_ELEM { Index = ++State.LastHelp, RoleId = friend.Role.UserId, IndexId = (uint)building.IndexId, Level = (uint)building.Level };
        State.HelpWanted.Add(wanted);
        Send(new MSG_NOTICE_FS_BUILDING_UPGRADE { UserId = friend.Role.UserId, AddHelp = { wanted }, GotNum = (uint)State.HelpsReceived });
    }

    /// <summary>
    /// Lets friends shorten an upgrade one after another, until the player can finish it for free. Friends who are offline help when they are back.
    /// </summary>
    private void AskFriends(PlacedBuilding building)
    {
        if (!IsOpen(Feature.FriendsHelp))
        {
            return;
        }
        var remainingSeconds = building.DoneAt - Clock.Seconds;
        var savedSeconds = remainingSeconds * GlobalInfo.FrinedHelpTime / 10_000.0; // FrinedHelpTime is a share in ten-thousandths
        var limitedSeconds = (long)Math.Clamp(savedSeconds, GlobalInfo.FrinedHelpTimeMin, GlobalInfo.FrinedHelpTimeMax);
        State.HelpComing.RemoveAll(help => help.Building == building.IndexId); // help with an upgrade that the player has cancelled
        foreach (var (index, friend) in State.Friends.Where(friend => SimulatedPlayers.Find(friend) != null).OrderBy(_server.SecondsUntilOnline).ToList().Index())
        {
            var help = new Friendships.ComingHelp(friend, building.IndexId, building.Level, limitedSeconds, Clock.Seconds + _server.SecondsUntilOnline(friend) + (_secondsToThink * (index + 1)), SendsMessage: index == 0);
            State.HelpComing.Add(help);
            ScheduleHelp(help);
        }
    }

    /// <summary>
    /// Lets a friend help at the planned time, if the help is still in the list then. Limits the planned time, because it may have been saved while the
    /// device's clock was wrong.
    /// </summary>
    private void ScheduleHelp(Friendships.ComingHelp help) => Later(Math.Clamp(help.At - Clock.Seconds, 0, SimulatedPlayers.SecondsOffline), () =>
    {
        if (State.HelpComing.Remove(help) && Island.Find(help.Building) is { } building && building.Level == help.Level && State.HelpsReceived < GlobalInfo.FriendHelpGetNum && Session.Construction.Shorten(building, help.Seconds))
        {
            State.HelpsReceived++;
            if (help.SendsMessage && SimulatedPlayers.Find(help.Friend) is { } friend)
            {
                _server.SendPrivateMessage(OwnId, _server.Chat.CreateMessage(friend, Chatter.Shared.Help.In(Player.Role.Language)));
            }
        }
    });
}
