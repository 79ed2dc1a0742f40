using Vantor.Battle;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;

namespace Vantor.Game.Map;

/// <content>The direction of the attack: the player taps one of the arrows around the target. The arrows are named 2 (left), 3 (up), 4 (right) and 5 (down).</content>
public sealed partial class MapFight
{
    private const int _firstDirection = (int)E_Direction.Left;
    private const int _lastDirection = (int)E_Direction.Down;

    // Asset numbers.
    private const int _arrowModel = 245;
    private const int _enemyArrowModel = 2251;
    private const int _targetArrowModel = 231;

    /// <summary>Number of the sound that starts the battle.</summary>
    private const int _startSound = 328;

    /// <summary>User id of a target in the wilderness that can always be attacked from all sides.</summary>
    private const ulong _targetOpenOnAllSides = 20;

    /// <summary>Coordinate of the middle of the attacked island, along both axes.</summary>
    private const float _islandMiddle = 132;

    /// <summary>Distance of the arrows from the target.</summary>
    private const float _arrowDistance = 8;

    /// <summary>The side from which the player attacks; -1 before the choice. Other islands can arrive during the battle: then the side of the latest.</summary>
    private int dir = -1;

    /// <summary>Parent of the arrows, and of the links: models that appear where an arriving island touches others, see <see cref="ShowLinks"/>.</summary>
    private SceneObject? moveScopeObj;

    /// <summary>The only directions that the next arrows may show; null for all.</summary>
    private int[]? _dirctionArray;

    /// <summary>Whether the target is in the wilderness, where the ground determines from which sides it can be attacked.</summary>
    private bool IsInWilderness => battleData?.Kind.IsInWilderness == true;

    /// <summary>Limits the next arrows to these directions.</summary>
    public void DirctionHide(int[] directions) => _dirctionArray = directions;

    /// <summary>Lets the player choose the direction of the attack, unless the battle has begun.</summary>
    public void SelectTarget()
    {
        if (!startBool) // the battle hasn't begun
        {
            SelectTargetBtn();
            lockCamera(canMove: true, canZoom: true);
            _phase = battleData!.Kind.IsGuided ? Phase.Waiting : Phase.Choosing;
        }
    }

    /// <summary>Shows the arrows for the sides from which the target can be attacked.</summary>
    public void SelectTargetBtn()
    {
        ShowBorder(battleData!.targetUID, kind: 0);
        mapData.GetUserhome(PlayerSys.OwnId); // stores where the player's buildings stand
    }

    /// <summary>Closes the clouds and searches for another opponent.</summary>
    public void SearchTarget()
    {
        mapData.SetLoading(isLoading: true);
        _phase = Phase.Searching;
        SurroundingsAnimator().IfThere(static animator =>
        {
            animator.SetBool("_isHome", true); // chooses the animation for leaving the island, which also serves for a search
            animator.SetTrigger("_search");
        });
        cameraMoveClass.LoadingReLoadUIAnimtor(); // starts the clouds' animation for the search
        mapData.DelTargetBuilding();
        mapData.GetResetFightGrid(); // removes all buildings from the field
        _landingMarks.Clear();
        cameraMoveClass.LoadNextPlayer(BattleScheduler.singleton.RequestBattle_ChangeTarget);
    }

    /// <summary>Removes the arrows, because the player returns to the choice of an opponent.</summary>
    public void BtnBack()
    {
        DestroyArrows();
        StopChoosing();
    }

    /// <summary>Attacks from the left, for the tutorial.</summary>
    public void GuideSelectDir() => Attack(_firstDirection);

    /// <summary>
    /// Adds arrows around the target. If the player can choose a direction in this battle, they are arrows to tap. Otherwise, the kind says what is
    /// added.
    /// </summary>
    /// <param name="kind">
    /// For battles without a choice: 0 adds nothing, as in raids. 1 adds arrows that show from where enemies come; <see cref="SetDir"/> shows them later.
    /// </param>
    public void ShowBorder(ulong target, int kind)
    {
        Log.Info("ShowBorder");
        var isChoice = IsInWilderness || _dirctionArray != null; // whether the player chooses a direction in this battle
        if (isChoice || kind == 1)
        {
            BuildArrows(target, isForEnemies: !isChoice);
            for (var direction = _firstDirection; direction <= _lastDirection; direction++)
            {
                SetDir(direction.ToString(), isChoice && CanAttackFrom(direction));
            }
            _dirctionArray = null;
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

    /// <summary>Shows or hides the arrow of a direction, or the links of a player's island. Both are found by their names.</summary>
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

    /// <summary>Shows the arrow that points at the target of a raid.</summary>
    public void ArrowAdd(ulong target)
    {
        mapData.GetBorder(target); // finds the target's leftmost building, whose first cell GetminXArray returns
        Log.Info($"targetID   {target}");
        if (mapData.GetminXArray() is not [var left, ..])
        {
            return;
        }
        var arrow = IslandGround.GetOrCreateChild(Scope(), "Arrow", _targetArrowModel).Transform;
        arrow.Position = new Vector3((left.X * gridSize.X) - _arrowDistance, 1, _islandMiddle);
        arrow.EulerAngles = default;
    }

    /// <summary>Whether the player can choose a direction: the ground allows it, and the tutorial doesn't exclude it.</summary>
    /// <remarks>In the wilderness, <c>GettDungeonDirection</c> has the arrow's model for each direction, or 0 if it is closed.</remarks>
    private bool CanAttackFrom(int direction) =>
        (!IsInWilderness || battleData!.targetUID == _targetOpenOnAllSides || mapData.GettDungeonDirection()[direction - _firstDirection] != 0) &&
        (_dirctionArray == null || _dirctionArray.Contains(direction));

    /// <summary>Creates an arrow for each direction.</summary>
    /// <param name="isForEnemies">Whether the arrows show from where enemies come, instead of being there to tap.</param>
    private void BuildArrows(ulong target, bool isForEnemies)
    {
        DestroyArrows();
        var border = mapData.GetBorder(target);
        for (var direction = _firstDirection; direction <= _lastDirection; direction++)
        {
            var asset = isForEnemies ? _enemyArrowModel : GetArrowModel(direction);
            var holder = new SceneObject(direction.ToString(), new Transform(), Scope().Transform);
            var arrow = ResourcesMgr.GetGrid(asset, holder.Transform);
            arrow.Name = holder.Name;
            arrow.Transform.LocalScale = new Vector3(5);
            arrow.GetOrAddComponent<BoxCollider>().Size = new Vector3(3, 1, 3);
            (arrow.Transform.Position, arrow.Transform.EulerAngles) = PlaceArrow((E_Direction)direction, border);
        }
    }

    /// <summary>Returns the model of the arrow that the player can tap. In the wilderness, the ground can have its own.</summary>
    private int GetArrowModel(int direction) =>
        IsInWilderness && mapData.GettDungeonDirection()[direction - _firstDirection] is > 0 and var model ? model : _arrowModel;

    /// <summary>Returns where the arrow for a direction stands, and how it is turned.</summary>
    /// <param name="border">The target's outermost cells: smallest x, smallest y, largest x, largest y.</param>
    private (Vector3 Position, Vector3 Angles) PlaceArrow(E_Direction direction, Vector2[] border) => direction switch
    {
        E_Direction.Left => (new((border[0].X * gridSize.X) - _arrowDistance, 1, _islandMiddle), new(0, 90, 0)),
        E_Direction.Up => (new(_islandMiddle, 1, ((border[3].Y + SizeOf(border[3])) * gridSize.Y) + _arrowDistance), new(0, 180, 0)),
        E_Direction.Right => (new(((border[2].X + SizeOf(border[2])) * gridSize.X) + _arrowDistance, 1, _islandMiddle), new(0, -90, 0)),
        _ => (new(_islandMiddle, 1, (border[1].Y * gridSize.Y) - _arrowDistance), default),
    };

    /// <summary>Returns the width of the building on a cell.</summary>
    private int SizeOf(Vector2 cell) => mapData.GetFightGrid()[(int)cell.X, (int)cell.Y].buildingSize;

    /// <summary>Starts the attack from the side whose arrow the player taps.</summary>
    private void PickDirection()
    {
        // dirSelectScript is true while the player chooses a direction. Touches that stand for the mouse wheel are artificial. GetTouchUI is true on a control.
        if (!dirSelectScript || Input.Touches is not [{ Phase: TouchPhase.Began, IsArtificial: false } finger, ..] || cameraMoveClass.GetTouchUI())
        {
            return;
        }
        if (Picking.Raycast(mainCamera.ScreenToRay(finger.Position), out var hit) &&
            int.TryParse(hit.Collider.Owner.Name, out var direction) && direction is >= _firstDirection and <= _lastDirection)
        {
            Attack(direction);
        }
    }

    /// <summary>Ends the choice of a direction, if the player is choosing one.</summary>
    private void StopChoosing() => _phase = _phase == Phase.Choosing ? Phase.Waiting : _phase;

    /// <summary>Hides the arrows and starts the battle from this direction.</summary>
    private void Attack(int direction)
    {
        dir = direction;
        StopChoosing();
        HideBorder();
        var message = new BattleMessageEnum.Prepare_SelectDir { userID = battleData!.ownerUID, dir = direction };
        message.completedAction = (side, angle) => // called when the player's island has moved to this side
        {
            SoundController.singleton.PlaySound(_startSound, source: null);
            BattleScheduler.singleton.Request_BattleStart(battleData.battleID, side, angle);
        };
        MessageBroker.Default.Publish(message);
    }

    /// <summary>Shows from where the enemies come in a defence. The data may be missing if a new battle began while the field opened.</summary>
    private void PrepareDefense()
    {
        if (battleData is { Kind.HasRounds: true })
        {
            ShowBorder(battleData.targetUID, kind: 1);
            if (!startBool) // the battle hasn't begun
            {
                ShowDefenseArrows(round: 1);
            }
        }
    }

    /// <summary>Shows the arrows for the directions from which the enemies of a round come.</summary>
    private void ShowDefenseArrows(int round)
    {
        var stage = PlayerSys.GetInstance().GetPlayerData().HomeDefStage;
        var enemies = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetTowerRoundInfo(stage, round)?.DungeonId ?? "";
        foreach (var enemy in enemies.Split(';')) // each is "direction,dungeon"
        {
            SetDir(enemy.Split(',')[0], isShown: true);
        }
    }

    /// <summary>Returns the arrow of a direction, or null. The arrow and the object that holds it are both named after the direction.</summary>
    private Transform? FindArrow(int direction) => Scope().Transform.Find($"{direction}/{direction}");

    /// <summary>Returns the parent of the arrows, and creates it if necessary.</summary>
    private SceneObject Scope() =>
        moveScopeObj = moveScopeObj == null ? new SceneObject("moveScope", new Transform(), mapData.MapObj[MapData.BuildingsObject]!.Transform) : moveScopeObj;

    private void DestroyArrows()
    {
        Destroy(moveScopeObj);
        moveScopeObj = null;
    }
}
