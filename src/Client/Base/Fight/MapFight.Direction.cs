using Vantor.Battle;
using Vantor.Controller.Sound;

namespace Vantor.Game.Map;

/// <content>
/// The part in which the player chooses the direction of the attack, by tapping one of the arrows around the target. Then the player's island moves to this
/// side, and the battle begins. In some kinds of battle, such as raids, there is no choice.
/// </content>
public sealed partial class MapFight
{
    private const int _firstDirection = (int)E_Direction.Left;
    private const int _lastDirection = (int)E_Direction.Down;

    /// <summary>Number of the sound that starts the battle.</summary>
    private const int _startSound = 328;

    /// <summary>User id of a target in the expedition that can always be attacked from all sides. The local servers have no such target.</summary>
    private const ulong _targetOpenOnAllSides = 20;

    /// <summary>The side from which the attacker's island comes; -1 before the player has chosen a side.</summary>
    private int dir = -1;

    /// <summary>The directions that <see cref="DirctionHide"/> has set for the next arrows; null for none.</summary>
    private int[]? _dirctionArray;

    /// <summary>Whether the target is an island of the expedition, which can be closed to attacks from some sides.</summary>
    private bool IsExpedition => battleData?.Kind.IsExpedition == true;

    private bool CanChooseDirection => IsExpedition || _dirctionArray != null;

    /// <summary>Sets the directions from which the player can attack. Despite the method's name, the arrows of these directions are shown.</summary>
    public void DirctionHide(int[] directions) => _dirctionArray = directions;

    /// <summary>Lets the player choose the direction of the attack. In a guided battle, the tutorial chooses instead.</summary>
    public void SelectTarget()
    {
        var hasBegun = startBool;
        if (!hasBegun)
        {
            SelectTargetBtn();
            lockCamera(canMove: true, canZoom: true);
            _phase = battleData!.Kind.IsGuided ? Phase.Waiting : Phase.Choosing;
        }
    }

    /// <summary>Shows the arrows for the free directions.</summary>
    public void SelectTargetBtn()
    {
        ShowBorder(battleData!.targetUID, kind: 0); // shows the arrows, if the player can choose a direction
        mapData.GetUserhome(PlayerSys.OwnId); // stores where the player's buildings stand, which nothing reads yet
    }

    /// <summary>Removes the arrows, and ends the choice of a direction.</summary>
    public void BtnBack()
    {
        DestroyArrows();
        StopChoosing();
    }

    /// <summary>Attacks from the left, for the tutorial.</summary>
    public void GuideSelectDir() => Attack((int)E_Direction.Left);

    /// <summary>Whether the target is open on this side, and <see cref="DirctionHide"/> doesn't exclude the direction.</summary>
    private bool CanAttackFrom(int direction)
    {
        var isOpen = !IsExpedition || battleData!.targetUID == _targetOpenOnAllSides || GetExpeditionArrowModel(direction) != 0;
        return isOpen && (_dirctionArray == null || _dirctionArray.Contains(direction));
    }

    /// <summary>Returns the model of the arrow for a direction in the expedition; 0 if the target is closed to attacks from there.</summary>
    private int GetExpeditionArrowModel(int direction) => mapData.GettDungeonDirection()[direction - _firstDirection];

    /// <summary>Starts the attack when the player taps an arrow. Called every frame.</summary>
    private void PickDirection()
    {
        var isChoosing = dirSelectScript;
        if (!isChoosing || Input.Touches is not [{ Phase: TouchPhase.Began, IsFromWheel: false } finger, ..])
        {
            return;
        }
        var isOnControl = cameraMoveClass.GetTouchUI();
        if (!isOnControl && Picking.Raycast(mainCamera.ScreenToRay(finger.Position), out var hit) &&
            int.TryParse(hit.Collider.Owner.Name, out var direction) && direction is >= _firstDirection and <= _lastDirection) // an arrow's name is its direction
        {
            _isArrowTouched = true;
            _doubleTapPause = ClickPause.Begin();
            Attack(direction);
        }
    }

    /// <summary>Ends the choice of a direction, if the player is choosing one.</summary>
    private void StopChoosing() => _phase = _phase == Phase.Choosing ? Phase.Waiting : _phase;

    /// <summary>Moves the player's island to this side of the target, then starts the battle.</summary>
    private void Attack(int direction)
    {
        dir = direction;
        StopChoosing();
        HideBorder(); // hides the arrows
        MessageBroker.Default.Publish(new BattleMessageEnum.Prepare_SelectDir
        {
            userID = battleData!.ownerUID,
            dir = direction,
            completedAction = StartBattle, // called when the island is there
        });

        void StartBattle(short islandDirection, int islandAngle)
        {
            SoundController.singleton.PlaySound(_startSound, source: null);
            BattleScheduler.singleton.Request_BattleStart(battleData!.battleID, islandDirection, islandAngle);
        }
    }
}
