using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.UI.World;

/// <summary>The player's own home on a mini-map, and those of his team.</summary>
public sealed class PlayerFlags
{
    public static readonly Vector2 Size = new(56, 56);

    /// <summary>From a home's place to the face on its pin.</summary>
    public static readonly Vector2 ToFace = new(0, 48);

    private readonly List<MiniMapNode_Player> _playerFlags = [];
    private readonly SceneObject _template;
    private readonly Func<Vector3, Vector2> _place;

    /// <param name="screen">Whose flags these are; with it they end.</param>
    /// <param name="place">Where a point of the map lies on the mini-map.</param>
    public PlayerFlags(UIBase screen, SceneObject template, Func<Vector3, Vector2> place)
    {
        _template = template;
        _place = place;
        template.SetActive(false);
        Self = CreatePlayerFlag(PlayerSys.OwnId, PlayerSys.GetInstance().GetPlayerData().FaceId, OwnHome?.data.worldPos ?? default);
        CreateTeamFlag();
        screen.Hear<MSG_MAP_TEAM_REASON>(SysMessageTypes.SMT_WorldMap_TeamCreate, (isJoined, reason) =>
        {
            if (isJoined == 1 && reason == MSG_MAP_TEAM_REASON.ETeamReasonNone)
            {
                CreateTeamFlag();
            }
            Self.Refresh(); // he may lead it
        });
        screen.Hear<SimpleMemberInfo>(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, OnTeamChanged);
        screen.Hear(SysMessageTypes.SMT_WorldMap_TeamExit, () =>
        {
            DestroyPlayerFlag(static _ => true);
            Self.Refresh(); // he leads nobody any more
        });
    }

    /// <summary>The player's own. It always stays.</summary>
    public MiniMapNode_Player Self { get; }

    /// <summary>Null while it isn't on the map.</summary>
    public static HomeLogic? OwnHome => WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) as HomeLogic;

    /// <summary>One has come or gone.</summary>
    public event Action? Changed;

    public List<MiniMapNode_Player> All => _playerFlags;

    /// <summary>To be called every frame, since homes sail.</summary>
    public void Move()
    {
        foreach (var flag in _playerFlags)
        {
            if (!flag.isSelf && TeamController.singleton.IsTeammateToSelf(flag.unitId))
            {
                flag.SetUIPos(_place(TeamController.singleton.GetTeamMemberPos(flag.unitId)));
                if (TeamController.singleton.GetSimpleMemberInfo(flag.unitId) is { } mate)
                {
                    flag.SetIcon(mate.faceId);
                }
            }
            else if (flag.isSelf && OwnHome is { } home)
            {
                flag.SetUIPos(_place(home.data.worldPos));
            }
        }
    }

    private MiniMapNode_Player CreatePlayerFlag(ulong userId, string faceId, Vector3 point)
    {
        var flag = SceneObject.Instantiate(_template, _template.Transform.Parent).GetOrAddComponent<MiniMapNode_Player>();
        flag.Owner.Name = $"Player_{userId}";
        flag.Owner.SetActive(true);
        flag.Init(userId, userId == PlayerSys.OwnId);
        flag.SetUIPos(_place(point));
        flag.SetIcon(faceId);
        _playerFlags.Add(flag);
        _playerFlags[0].Transform.SetAsLastSibling(); // his own is above those of his team
        Changed?.Invoke();
        return flag;
    }

    /// <summary>For those of the team who have none yet.</summary>
    private void CreateTeamFlag()
    {
        foreach (var userId in TeamController.singleton.myTeamInfo?.members ?? [])
        {
            Add(TeamController.singleton.GetSimpleMemberInfo(userId));
        }
    }

    private void Add(SimpleMemberInfo? mate)
    {
        if (mate != null && !_playerFlags.Exists(flag => flag.unitId == mate.userId))
        {
            CreatePlayerFlag(mate.userId, mate.faceId, mate.c_pos);
        }
    }

    /// <param name="change">What has happened, and a thousand times why: 0 for a wish of the players.</param>
    private void OnTeamChanged(int change, SimpleMemberInfo mate)
    {
        const int joined = 0;
        const int newCaptain = 1;
        const int left = 2;
        const int kickedOut = 3;
        switch (change)
        {
            case joined:
                Add(mate);
                break;
            case newCaptain:
                RefreshPlayerFlags();
                break;
            default:
                if (change % 1000 is left or kickedOut)
                {
                    DestroyPlayerFlag(flag => mate.userId == PlayerSys.OwnId || flag.unitId == mate.userId);
                    Self.Refresh(); // he may lead it now, or nobody any more
                }
                break;
        }
    }

    private void RefreshPlayerFlags() => _playerFlags.ForEach(static flag => flag.Refresh());

    private void DestroyPlayerFlag(Func<MiniMapNode_Player, bool> isGone)
    {
        foreach (var flag in _playerFlags.Where(flag => !flag.isSelf && isGone(flag)).ToArray())
        {
            _playerFlags.Remove(flag);
            SceneObject.Destroy(flag.Owner);
            Changed?.Invoke();
        }
    }
}
