using Vantor.Game.WorldMap;

namespace Vantor.UI.World;

/// <content>The player's own home, and those of his team.</content>
public abstract partial class MiniMapBase
{
    private readonly List<MiniMapNode_Player> _playerFlags = [];
    private SceneObject _playerTemplate = null!;
    private MiniMapNode_Player _flagSelf = null!;

    private static ulong OwnId => PlayerSys.GetInstance().GetUserId();

    private static HomeLogic? _myHomeLogic => WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, OwnId) as HomeLogic;

    public MiniMapNode_Player CreatePlayerFlag(ulong userId, string faceId, Vector3 point)
    {
        var flag = SceneObject.Instantiate(_playerTemplate, _playerTemplate.Transform.Parent).GetOrAddComponent<MiniMapNode_Player>();
        flag.Owner.Name = $"Player_{userId}";
        flag.Owner.SetActive(true);
        flag.Init(userId, userId == OwnId);
        flag.SetUIPos(GetUIPos(point));
        flag.SetIcon(faceId);
        _playerFlags.Add(flag);
        return flag;
    }

    private void InitPlayers()
    {
        _playerTemplate = Controls.Get("Flag_Player");
        _flagSelf = CreatePlayerFlag(OwnId, PlayerSys.GetInstance().GetPlayerData().FaceId, _myHomeLogic?.data.worldPos ?? default);
        foreach (var userId in TeamController.singleton.myTeamInfo?.members ?? [])
        {
            if (userId != OwnId && TeamController.singleton.GetSimpleMemberInfo(userId) is { } mate)
            {
                CreatePlayerFlag(userId, mate.faceId, mate.c_pos);
            }
        }
        this.Hear(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, OnTeamChanged);
        this.Hear(SysMessageTypes.SMT_WorldMap_TeamExit, () => RemovePlayerFlags(static _ => true));
    }

    /// <param name="change">What has happened, and a thousand times why: 0 for a wish of the players.</param>
    private void OnTeamChanged(int change, object? member)
    {
        const int joined = 0;
        const int newCaptain = 1;
        const int left = 2;
        const int kickedOut = 3;
        var mate = (SimpleMemberInfo)member!;
        switch (change)
        {
            case joined:
                CreatePlayerFlag(mate.userId, mate.faceId, mate.c_pos);
                break;
            case newCaptain:
                _playerFlags.ForEach(static flag => flag.Refresh());
                break;
            default:
                if (change % 1000 is left or kickedOut)
                {
                    RemovePlayerFlags(flag => mate.userId == OwnId || flag.unitId == mate.userId);
                }
                break;
        }
    }

    /// <summary>The player's own always stays.</summary>
    private void RemovePlayerFlags(Func<MiniMapNode_Player, bool> isGone)
    {
        foreach (var flag in _playerFlags.Where(flag => !flag.isSelf && isGone(flag)).ToArray())
        {
            _playerFlags.Remove(flag);
            Destroy(flag.Owner);
        }
    }

    private void MovePlayers()
    {
        foreach (var flag in _playerFlags)
        {
            if (!flag.isSelf && TeamController.singleton.IsTeammateToSelf(flag.unitId))
            {
                flag.SetUIPos(GetUIPos(TeamController.singleton.GetTeamMemberPos(flag.unitId)));
            }
            else if (flag.isSelf && _myHomeLogic is { } home)
            {
                flag.SetUIPos(GetUIPos(home.data.worldPos));
            }
        }
    }
}
