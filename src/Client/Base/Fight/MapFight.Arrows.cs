using Vantor.Game.GameResources;

namespace Vantor.Game.Map;

/// <content>
/// The part with the arrows around the target, which is the attacked island. An arrow's name is the number of its direction: 2 (left), 3 (up), 4 (right)
/// or 5 (down). The player taps an arrow to attack from there. In a defence, the arrows show from where enemies come.
/// </content>
public sealed partial class MapFight
{
    // Asset numbers.
    private const int _arrowModel = 245;
    private const int _enemyArrowModel = 2251;
    private const int _raidArrowModel = 231;

    /// <summary>Coordinate of the middle of the attacked island, along both axes.</summary>
    private const float _islandMiddle = 132;

    /// <summary>Distance of the arrows from the target.</summary>
    private const float _arrowDistance = 8;

    /// <summary>Parent of the arrows, and of the links: the models that appear where islands touch.</summary>
    private SceneObject? moveScopeObj;

    /// <summary>Shows an arrow for each direction from which the player can attack. If the player has no choice, <paramref name="kind"/> says what to do.</summary>
    /// <param name="kind">1 adds the arrows that announce enemies, but hides them until <see cref="SetDir"/> shows them. 0 adds nothing.</param>
    public void ShowBorder(ulong target, int kind)
    {
        Log.Info("ShowBorder");
        if (CanChooseDirection)
        {
            BuildArrows(target, isForEnemies: false);
            for (var direction = _firstDirection; direction <= _lastDirection; direction++)
            {
                SetDir(direction.ToString(), CanAttackFrom(direction));
            }
            _dirctionArray = null;
        }
        else if (kind == 1)
        {
            BuildArrows(target, isForEnemies: true);
            HideBorder();
        }
        Log.Info("ShowBorder  End");
    }

    /// <summary>Hides all arrows, and the links between islands.</summary>
    public void HideBorder()
    {
        for (var i = 0; moveScopeObj != null && i < moveScopeObj.Transform.ChildCount; i++)
        {
            moveScopeObj.Transform.Child(i).Owner.SetActive(false);
        }
    }

    /// <summary>Shows or hides the arrow of a direction, or the links of a player's island.</summary>
    /// <param name="name">Number of the direction, or the player's user id.</param>
    public void SetDir(string name, bool isShown)
    {
        for (var i = 0; moveScopeObj != null && i < moveScopeObj.Transform.ChildCount; i++)
        {
            if (moveScopeObj.Transform.Child(i).Owner is var arrow && arrow.Name == name)
            {
                arrow.SetActive(isShown);
            }
        }
    }

    /// <summary>Adds the arrows of a defence, in which enemies come in several rounds. Does nothing in other battles.</summary>
    private void PrepareDefense()
    {
        if (battleData is not { Kind.HasRounds: true }) // battleData is null if another battle has begun in the meantime
        {
            return;
        }
        ShowBorder(battleData.targetUID, kind: 1);
        var hasBegun = startBool;
        if (!hasBegun)
        {
            ShowDefenseArrows(round: 1);
        }
    }

    /// <summary>Shows the arrows for the directions from which the enemies of a round come.</summary>
    private void ShowDefenseArrows(int round)
    {
        var stage = PlayerSys.GetInstance().GetPlayerData().HomeDefStage;
        var enemies = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetTowerRoundInfo(stage, round)?.DungeonId ?? "";
        foreach (var enemy in enemies.Split(';')) // each begins with the number of its direction
        {
            SetDir(enemy.Split(',')[0], isShown: true);
        }
    }

    /// <summary>Shows the arrow that points at the target of a raid.</summary>
    public void ArrowAdd(ulong target)
    {
        mapData.GetBorder(target); // finds the target's leftmost building, whose first cell GetminXArray returns
        Log.Info($"targetID   {target}");
        if (mapData.GetminXArray() is not [var left, ..])
        {
            return;
        }
        var arrow = IslandGround.GetOrCreateChild(GetOrCreateArrowParent(), "Arrow", _raidArrowModel).Transform;
        arrow.Position = new Vector3((left.X * gridSize.X) - _arrowDistance, 1, _islandMiddle);
        arrow.EulerAngles = default;
    }

    /// <summary>Replaces all arrows by a new one for each direction.</summary>
    private void BuildArrows(ulong target, bool isForEnemies)
    {
        DestroyArrows();
        var border = mapData.GetBorder(target);
        for (var direction = _firstDirection; direction <= _lastDirection; direction++)
        {
            var holder = new SceneObject(direction.ToString(), new Transform(), GetOrCreateArrowParent().Transform);
            var arrow = ResourcesMgr.GetGrid(isForEnemies ? _enemyArrowModel : GetArrowModel(direction), holder.Transform);
            arrow.Name = holder.Name;
            arrow.Transform.LocalScale = new Vector3(5);
            arrow.GetOrAddComponent<BoxCollider>().Size = new Vector3(3, 1, 3);
            (arrow.Transform.Position, arrow.Transform.EulerAngles) = PlaceArrow((E_Direction)direction, border);
        }
    }

    /// <summary>Returns the arrow of a direction, or null. The arrow and its holder have the same name.</summary>
    private Transform? FindArrow(int direction) => GetOrCreateArrowParent().Transform.Find($"{direction}/{direction}");

    /// <summary>Returns the model of an arrow to tap. In the expedition, each direction can have its own.</summary>
    private int GetArrowModel(int direction) => IsExpedition && GetExpeditionArrowModel(direction) is > 0 and var model ? model : _arrowModel;

    /// <summary>Returns where the arrow for a direction stands, and how it is turned.</summary>
    /// <param name="border">The first cells of the target's outermost buildings: smallest x, smallest y, largest x, largest y.</param>
    private (Vector3 Position, Vector3 Angles) PlaceArrow(E_Direction direction, Vector2[] border)
    {
        var (left, bottom, right, top) = (border[0], border[1], border[2], border[3]);
        return direction switch
        {
            E_Direction.Left => (new((left.X * gridSize.X) - _arrowDistance, 1, _islandMiddle), new(0, 90, 0)),
            E_Direction.Up => (new(_islandMiddle, 1, ((top.Y + SizeOf(top)) * gridSize.Y) + _arrowDistance), new(0, 180, 0)),
            E_Direction.Right => (new(((right.X + SizeOf(right)) * gridSize.X) + _arrowDistance, 1, _islandMiddle), new(0, -90, 0)),
            _ => (new(_islandMiddle, 1, (bottom.Y * gridSize.Y) - _arrowDistance), default),
        };
    }

    /// <summary>Returns the width of the building on a cell.</summary>
    private int SizeOf(Vector2 cell) => mapData.GetFightGrid()[(int)cell.X, (int)cell.Y].buildingSize;

    /// <summary>Returns the parent of the arrows and links. Creates the parent if necessary.</summary>
    private SceneObject GetOrCreateArrowParent() =>
        moveScopeObj = moveScopeObj == null ? new SceneObject("moveScope", new Transform(), mapData.MapObj[MapData.BuildingsObject]!.Transform) : moveScopeObj;

    /// <summary>Removes all arrows, and the links between islands.</summary>
    private void DestroyArrows()
    {
        Destroy(moveScopeObj);
        moveScopeObj = null;
    }
}
