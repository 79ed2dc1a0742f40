using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.World;

/// <summary>The flags on a mini-map for the player's own island, and for the islands of teammates.</summary>
public sealed class PlayerFlags
{
    private readonly List<MiniMapNode_Player> _playerFlags = [];
    private readonly SceneObject _template;
    private readonly Func<Vector3, Vector2> _getPosition;

    /// <param name="screen">The panel that contains the flags.</param>
    /// <param name="getPosition">Converts a point of the map to a position on the mini-map.</param>
    public PlayerFlags(UIBase screen, SceneObject template, Func<Vector3, Vector2> getPosition)
    {
        _template = template;
        _getPosition = getPosition;
        template.SetActive(false);
        Self = CreatePlayerFlag(PlayerSys.OwnId, PlayerSys.GetInstance().GetPlayerData().FaceId, OwnHome?.data.worldPos ?? default);
        CreateTeamFlag();
        screen.Hear<MSG_MAP_TEAM_REASON>(SysMessageTypes.SMT_WorldMap_TeamCreate, (isSentByServer, reason) =>
        {
            // Any reason except ETeamReasonNone means that the server only repeats the team, for example after a login.
            if (isSentByServer == 1 && reason == MSG_MAP_TEAM_REASON.ETeamReasonNone)
            {
                CreateTeamFlag();
            }
            Self.Refresh(); // shows whether the player is the captain
        });
        screen.Hear<SimpleMemberInfo>(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, OnTeamChanged);
        screen.Hear(SysMessageTypes.SMT_WorldMap_TeamExit, () =>
        {
            DestroyPlayerFlag(static _ => true);
            Self.Refresh(); // the player is no longer a captain
        });
    }

    /// <summary>The flag of the player's own island, which is never removed.</summary>
    public MiniMapNode_Player Self { get; }

    /// <summary>The player's own island; null while it isn't on the map.</summary>
    public static HomeLogic? OwnHome => WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) as HomeLogic;

    /// <summary>Moves the flags to where the islands are. To be called every frame.</summary>
    public void Move()
    {
        foreach (var flag in _playerFlags)
        {
            if (!flag.isSelf && TeamController.singleton.IsTeammateToSelf(flag.unitId))
            {
                flag.SetUIPos(_getPosition(TeamController.singleton.GetTeamMemberPos(flag.unitId)));
                if (TeamController.singleton.GetSimpleMemberInfo(flag.unitId) is { } member)
                {
                    flag.SetIcon(member.faceId);
                }
            }
            else if (flag.isSelf && OwnHome is { } home)
            {
                flag.SetUIPos(_getPosition(home.data.worldPos));
            }
        }
    }

    private MiniMapNode_Player CreatePlayerFlag(ulong userId, string faceId, Vector3 point)
    {
        var flag = SceneObject.Instantiate(_template, _template.Transform.Parent).GetOrAddComponent<MiniMapNode_Player>();
        flag.Owner.Name = $"Player_{userId}";
        flag.Owner.SetActive(true);
        flag.Init(userId, userId == PlayerSys.OwnId);
        flag.SetUIPos(_getPosition(point));
        flag.SetIcon(faceId);
        _playerFlags.Add(flag);
        _playerFlags[0].Transform.SetAsLastSibling(); // draws the player's own flag over those of the team
        return flag;
    }

    /// <summary>Creates flags for the members of the team who have none yet.</summary>
    private void CreateTeamFlag()
    {
        foreach (var userId in TeamController.singleton.myTeamInfo?.members ?? [])
        {
            Add(TeamController.singleton.GetSimpleMemberInfo(userId));
        }
    }

    private void Add(SimpleMemberInfo? member)
    {
        if (member != null && !_playerFlags.Exists(flag => flag.unitId == member.userId))
        {
            CreatePlayerFlag(member.userId, member.faceId, member.c_pos);
        }
    }

    /// <param name="change">The kind of change (<see cref="EM_MAP_TEAM_TYPE"/>) plus 1,000 times its reason. The reason is 0 for a player's own action.</param>
    private void OnTeamChanged(int change, SimpleMemberInfo member)
    {
        const int joined = 0;
        const int newCaptain = 1;
        const int left = 2;
        const int kickedOut = 3;
        // When the player enters another map, the server repeats who has joined and who is captain. The reason then isn't 0, and these changes are
        // ignored, because the flags already show them.
        switch (change)
        {
            case joined:
                Add(member);
                break;
            case newCaptain:
                RefreshPlayerFlags();
                break;
            default:
                if (change % TeamSys.ReasonFactor is left or kickedOut)
                {
                    DestroyPlayerFlag(flag => member.userId == PlayerSys.OwnId || flag.unitId == member.userId);
                    Self.Refresh(); // the player may have become captain, or no longer be one
                }
                break;
        }
    }

    private void RefreshPlayerFlags() => _playerFlags.ForEach(static flag => flag.Refresh());

    private void DestroyPlayerFlag(Func<MiniMapNode_Player, bool> shouldRemove)
    {
        foreach (var flag in _playerFlags.Where(flag => !flag.isSelf && shouldRemove(flag)).ToArray())
        {
            _playerFlags.Remove(flag);
            SceneObject.Destroy(flag.Owner);
        }
    }
}
