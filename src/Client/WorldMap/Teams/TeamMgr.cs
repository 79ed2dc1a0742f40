using GameUtils;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.Team;

/// <summary>
/// What the player can do in teams: invite, apply and manage members. The teams are stored in <see cref="TeamController"/>, and <see cref="TeamSys"/>
/// exchanges the messages with the server.
/// </summary>
public sealed partial class TeamMgr
{
    public const int MaxMembers = 4;

    /// <summary>Seconds until a player can be invited again.</summary>
    private const float _coolDown = 10;

    private const int _requestSentText = 150080;

    /// <param name="screen">The component that listens to messages on behalf of this object.</param>
    public TeamMgr(Component screen)
    {
        instance = this;
        ProcessWide.AddReset(static () => instance = null);
        Register(screen);
    }

    /// <summary>Raised when <see cref="inviterDic"/> has changed.</summary>
    public event Action? onInviterChanged;

    /// <summary>Raised when <see cref="applicationDic"/> has changed.</summary>
    public event Action? onApplicationChanged;

    /// <summary>Raised when the player has founded or joined a team, or when the server has sent the player's team again.</summary>
    public event Action? onTeamCreate;

    /// <summary>Raised when the player has left the team or was removed from it. Also raised on the way to or from a team dungeon.</summary>
    public event Action? onTeamExit;

    /// <summary>Raised when a member joins, leaves, becomes captain, or starts or stops following the captain.</summary>
    public event Action? onTeamListChanged;

    /// <summary>Raised when a player can be invited again; the argument is the player's id.</summary>
    public event Action<ulong>? onInviteCacheRemove;

    /// <summary>The current instance; null while there is no main screen.</summary>
    public static TeamMgr? instance { get; private set; }

    /// <summary>Players who have invited the player, by id, earliest first; null before the first invitation.</summary>
    public OrderedDictionary<ulong, ST_MAP_PLAYER_SIMPLE_INFO>? inviterDic { get; private set; }

    /// <summary>Players who want to join the player's team, by id, earliest first; null before the first application.</summary>
    public OrderedDictionary<ulong, ST_MAP_PLAYER_SIMPLE_INFO>? applicationDic { get; private set; }

    /// <summary>Ids of players who were invited recently, with the seconds until they can be invited again.</summary>
    public OrderedDictionary<ulong, float> invitedCache { get; } = [];

    private static TeamController Teams => TeamController.singleton;

    private static TeamSys Server => TeamSys.GetInstance();

    private static ulong _myUserID => PlayerSys.OwnId;

    private static bool IsFull => Teams.myTeamInfo?.members.Count >= MaxMembers;

    public void TeamInvitePlayer(ulong userId)
    {
        if (IsFull)
        {
            Toast(SharedTexts.TeamIsFull);
            return;
        }
        Server.RequestTeamInvite(userId);
        invitedCache[userId] = _coolDown;
    }

    /// <summary>Applies to join another player's team.</summary>
    public void TeamJoinPlayer(ulong userId)
    {
        Server.RequestTeamJoin(userId);
        Toast(_requestSentText);
    }

    /// <summary>Accepts a player's application to the team. If the team is full, only shows a message.</summary>
    public void TeamJoinDeal_Agreed(ulong userId)
    {
        if (IsFull)
        {
            Toast(SharedTexts.TeamIsFull);
            return;
        }
        Server.AcceptApplication(userId);
    }

    /// <summary>Refuses a player's application to the team.</summary>
    public void TeamJoinDeal_Refused(ulong userId) => Server.RefuseApplication(userId);

    /// <summary>Refuses all applications.</summary>
    public void TeamJoinDeal_Clear() => Server.RefuseAllApplications();

    /// <summary>Counts down the time until players can be invited again. To be called every frame.</summary>
    /// <param name="dt">Seconds since the last frame.</param>
    public void Update(float dt)
    {
        for (var i = 0; i < invitedCache.Count;)
        {
            var (userId, seconds) = invitedCache.GetAt(i);
            if (seconds > 0)
            {
                invitedCache.SetAt(i++, seconds - dt);
                continue;
            }
            invitedCache.RemoveAt(i);
            onInviteCacheRemove?.Invoke(userId);
        }
    }

    /// <summary>Called when the main screen is destroyed.</summary>
    public void Free()
    {
        if (instance == this)
        {
            instance = null;
        }
    }

    private static void ToastWithName(int text, string name) =>
        Toast(Text(text, $"<color=#74f696>{Label.Escape(name)}</color>"));

    private void Register(Component screen)
    {
        screen.Hear(SysMessageTypes.SMT_WorldMap_TeamInviter, On_SMT_WorldMap_TeamInviter);
        screen.Hear<MSG_MAP_TEAM_REASON>(SysMessageTypes.SMT_WorldMap_TeamCreate, On_SMT_WorldMap_TeamCreate);
        screen.Hear(SysMessageTypes.SMT_WorldMap_TeamApplication, On_SMT_WorldMap_TeamApplication);
        screen.Hear<SimpleMemberInfo>(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, On_SMT_WorldMap_TeamChange);
        screen.Hear(SysMessageTypes.SMT_WorldMap_TeamExit, On_SMT_WorldMap_TeamExit);
        screen.Hear(SysMessageTypes.SMT_WorldMap_TeamInviteFollow, On_SMT_WorldMap_TeamInviteFollow);
        screen.Hear<ulong>(SysMessageTypes.SMT_WorldMap_TeamSnakeEvent, On_SMT_WorldMap_TeamSnakeEvent);
        screen.Hear<(ulong, PathData.ArrivedAttachment)>(SysMessageTypes.SMT_WorldMap_TransferArrived, OnHomeTransferArrived);
        screen.Hear(SysMessageTypes.SMT_WorldMap_Enter, On_SMT_WorldMapEnter);
        screen.Hear(SysMessageTypes.SMT_GuildHunt_ExitScene, ClearAll);
        screen.HearResult(SysMessageTypes.SMT_ChangeServer_Changed, On_SMT_ChangeServer_Changed);
    }

    private void AddInviter(ST_MAP_PLAYER_SIMPLE_INFO data)
    {
        const int invitesText = 202011;
        if ((inviterDic ??= []).TryAdd(data.UserId, data))
        {
            onInviterChanged?.Invoke();
            ToastWithName(invitesText, data.Name);
        }
    }

    private void RemoveInviter(ulong id)
    {
        if (inviterDic?.Remove(id) == true)
        {
            onInviterChanged?.Invoke();
        }
    }

    private void ClearInviter()
    {
        inviterDic?.Clear();
        onInviterChanged?.Invoke();
    }

    private void AddApplication(ST_MAP_PLAYER_SIMPLE_INFO data)
    {
        const int appliesText = 150079;
        if ((applicationDic ??= []).TryAdd(data.UserId, data))
        {
            onApplicationChanged?.Invoke();
            ToastWithName(appliesText, data.Name);
        }
    }

    private void RemoveApplication(ulong id)
    {
        if (applicationDic?.Remove(id) == true)
        {
            onApplicationChanged?.Invoke();
        }
    }

    private void ClearApplication()
    {
        applicationDic?.Clear();
        onApplicationChanged?.Invoke();
    }

    /// <summary>Removes all invitations and applications.</summary>
    private void ClearAll()
    {
        ClearApplication();
        ClearInviter();
    }

    private void OnTeamEntered()
    {
        ClearAll();
        onTeamCreate?.Invoke();
    }

    /// <summary>Adds a new invitation, or removes one or all.</summary>
    /// <param name="who">The record of a player who has sent an invitation, or the id of a player whose invitation is removed; null to remove all.</param>
    private void On_SMT_WorldMap_TeamInviter(int _, object? who)
    {
        if (!PlayerSys.GetInstance().CheckFunctionOpened(Feature.WorldMap))
        {
            return;
        }
        switch (who)
        {
            case ST_MAP_PLAYER_SIMPLE_INFO inviter:
                AddInviter(inviter);
                break;
            case ulong userId:
                RemoveInviter(userId);
                break;
            default:
                ClearInviter();
                break;
        }
    }

    /// <summary>Adds a new application, or removes one or all.</summary>
    /// <param name="who">The record of a player who has applied, or the id of a player whose application is removed; null to remove all.</param>
    private void On_SMT_WorldMap_TeamApplication(int kind, object? who)
    {
        const int applicantHasTeam = 3;
        switch (who)
        {
            case ST_MAP_PLAYER_SIMPLE_INFO applicant:
                AddApplication(applicant);
                break;
            case ulong userId:
                if (kind == applicantHasTeam && applicationDic?.TryGetValue(userId, out var known) == true)
                {
                    ToastWithName(SharedTexts.PlayerHasTeam, known.Name);
                }
                RemoveApplication(userId);
                break;
            default:
                ClearApplication();
                break;
        }
    }

    /// <param name="isSentByServer">1 if the server has sent the team's members, 0 if the player has just founded the team.</param>
    private void On_SMT_WorldMap_TeamCreate(int isSentByServer, MSG_MAP_TEAM_REASON reason)
    {
        OnTeamEntered();
        // Any reason except ETeamReasonNone means that the server only repeats the team, for example after a login.
        var hasJoined = isSentByServer == 1 && reason == MSG_MAP_TEAM_REASON.ETeamReasonNone;
        if (hasJoined && Teams.myTeamInfo != null)
        {
            _nextQuestion = 0; // the last refusal was for another team
            ShowJoinSnakeConfirm(); // asks whether to follow the captain
        }
    }

    /// <param name="change">The event (<see cref="EM_MAP_TEAM_TYPE"/>) plus 1,000 times its reason, such as entering a team dungeon. Events with a reason aren't announced.</param>
    private void On_SMT_WorldMap_TeamChange(int change, SimpleMemberInfo member)
    {
        const int joinedText = 150078;
        const int newCaptainText = 150073;
        const int removedFromTeamText = 150077;
        var isQuiet = change >= TeamSys.ReasonFactor;
        switch ((EM_MAP_TEAM_TYPE)(change % TeamSys.ReasonFactor))
        {
            case EM_MAP_TEAM_TYPE.ETeamJoin:
                if (!isQuiet)
                {
                    ToastWithName(joinedText, member.name);
                }
                RemoveApplication(member.userId);
                onTeamListChanged?.Invoke();
                break;
            case EM_MAP_TEAM_TYPE.ETeamTransferCaptain:
                if (!isQuiet)
                {
                    ToastWithName(newCaptainText, member.name);
                    ShowJoinSnakeConfirm();
                }
                RemoveApplication(member.userId); // in case it is still listed
                onTeamListChanged?.Invoke();
                break;
            case EM_MAP_TEAM_TYPE.ETeamExit or EM_MAP_TEAM_TYPE.ETeamKickOut when member.userId != _myUserID:
                onTeamListChanged?.Invoke();
                break;
            case EM_MAP_TEAM_TYPE.ETeamKickOut:
                Toast(removedFromTeamText);
                onTeamExit?.Invoke();
                break;
            case EM_MAP_TEAM_TYPE.ETeamExit:
                onTeamExit?.Invoke();
                break;
        }
    }

    private void On_SMT_WorldMap_TeamExit() => onTeamExit?.Invoke();

    /// <param name="stopsFollowing">1 if the member no longer follows the captain, 0 if the member follows now.</param>
    private void On_SMT_WorldMap_TeamSnakeEvent(int stopsFollowing, ulong userId)
    {
        const int noLongerFollowsText = 150075;
        if (!Teams.IsTeammateToSelf(userId))
        {
            return;
        }
        if (stopsFollowing == 1 && userId == _myUserID)
        {
            Toast(noLongerFollowsText);
        }
        onTeamListChanged?.Invoke();
    }

    private void On_SMT_WorldMapEnter()
    {
        if (WorldMapSystem.Instance.currentMap is GuildBossMap or GuildHuntingMap)
        {
            ClearAll();
        }
    }

    private void On_SMT_ChangeServer_Changed(int result)
    {
        if (result == 0)
        {
            ClearAll();
        }
    }
}
