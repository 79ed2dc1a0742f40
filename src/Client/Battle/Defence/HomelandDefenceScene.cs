using Vantor.Game.GameResources;
using Vantor.Render;

namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>A small scene for the Homeland Defence. The attackers wait on rafts at the sides that will be attacked.</summary>
public sealed class HomelandDefenceScene : Component
{
    private const int _sideCount = 4;
    private const int _figuresPerRaft = 3;

    /// <summary>Distance of the island behind the controls, in canvas units.</summary>
    private const float _depth = 300;

    /// <summary>Width of a window divided by its height, below which the scene is moved back.</summary>
    private const float _minAspect = 1.6f;

    private readonly List<SceneObject> _figures = [];

    /// <summary>Calls an action for each side of the island, with its number and whether it is attacked. Side 1 is the upper left, then clockwise.</summary>
    /// <param name="round">The round of the Homeland Defence; null if there is none, so that no side is attacked.</param>
    public static void ForEachSide(TowerRoundInfo? round, Action<int, bool> action)
    {
        var attacked = IslandsOf(round).Select(static island => island.Side).ToHashSet();
        for (var side = 1; side <= _sideCount; side++)
        {
            action(side, attacked.Contains(side));
        }
    }

    /// <summary>Shows the attackers of a round; no attackers if the round is null.</summary>
    public void Show(TowerRoundInfo? round)
    {
        _figures.ForEach(HeroLook.RemoveModel);
        _figures.Clear();
        ForEachSide(round, (side, isAttacked) =>
        {
            Find($"Side{side}").Owner.SetActive(isAttacked);
            Find($"Raft{side}").Owner.SetActive(isAttacked);
        });
        foreach (var (side, dungeon) in IslandsOf(round))
        {
            foreach (var (index, monster) in MonstersOf(dungeon).Take(_figuresPerRaft).Index())
            {
                PlaceMonster(monster, Find($"Raft{side}").Find($"Place{index + 1}")!);
            }
        }
    }

    protected override void Created()
    {
        PlaceScene();
        this.HearResize(PlaceScene);
    }

    /// <summary>Moves the scene back in narrow windows, which would otherwise cut off the rafts.</summary>
    private void PlaceScene() => Transform.LocalPosition = new Vector3(0, 0, _depth * (Screen.GetDistanceFactor(_minAspect) - 1));

    /// <summary>Returns the attacking islands of a round: the side of each, and its id in the table of dungeons.</summary>
    private static IEnumerable<(int Side, int Dungeon)> IslandsOf(TowerRoundInfo? round) =>
        (round?.DungeonId ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static entry => entry.Split(','))
            .Select(static entry => (SideOf((E_Direction)int.Parse(entry[0])), int.Parse(entry[1])));

    /// <summary>Returns the number of a side. The scene is turned, so that the direction Up is at the upper left.</summary>
    private static int SideOf(E_Direction direction) => direction switch
    {
        E_Direction.Up => 1,
        E_Direction.Right => 2,
        E_Direction.Down => 3,
        _ => 4,
    };

    /// <summary>Returns the ids of a dungeon's monsters. The strongest comes first, and stands in front.</summary>
    private static IEnumerable<int> MonstersOf(int dungeon) =>
        (SchemeMgr.singleton.GetDungeonInfoMgr().GetDungeonInfo(dungeon)?.DungeonBuildingInfoList ?? []).SelectMany(static building => building.characters ?? [])
            .OrderByDescending(static monster => monster.CharacterLevel).Select(static monster => monster.CharacterID);

    private void PlaceMonster(int monster, Transform parent)
    {
        if (ResourcesMgr.GetInstance().GetHeroAssetInfo(monster) is { } asset && HeroLook.Put(asset, parent) is var figure && figure != null)
        {
            _figures.Add(figure);
        }
    }

    private Transform Find(string part) => Transform.Find($"Ground/{part}")!;
}
