using ArenaMsg;
using Google.Protobuf;

namespace Vantor.Battle;

/// <summary>Describes a kind of battle. The default values describe an attack on an enemy who isn't a player.</summary>
public sealed record BattleKind(E_CombatType Type)
{
    // Requesting the battle

    /// <summary>Creates the request to the game server from target ids. Returns null if they aren't valid, or if another system sends the request.</summary>
    public Func<int[], IMessage?> Request { get; init; } = static _ => null;

    /// <summary>
    /// Creates the request for a battle that the client's <see cref="Services.BuiltInServer"/> runs, from ids of the dungeon table. Returns null
    /// for other battles.
    /// </summary>
    public Func<int[], BaseMsgReference?> RequestToBuiltInServer { get; init; } = static _ => null;

    /// <summary>Who takes part in the battle, and whether a server runs it.</summary>
    public E_ProcessType Process { get; init; } = E_ProcessType.PVE;

    // Before the start

    /// <summary>Text id of the title on the screen before the battle.</summary>
    public int Title { get; init; } = 29; // "Battle"

    /// <summary>Whether the opponent's name is shown instead of the title.</summary>
    public bool IsNamedAfterOpponent { get; init; }

    /// <summary>Whether the screen before the battle hides the time that is left to prepare.</summary>
    public bool HidesTime { get; init; }

    /// <summary>Whether the attacker doesn't have to click the start button on the screen before the battle.</summary>
    public bool AttackerSkipsStartButton { get; init; }

    /// <summary>Whether there is no screen before the battle, so that the battle starts as soon as it is loaded.</summary>
    public bool StartsWhenLoaded { get; init; }

    /// <summary>Whether the player chooses the side from which to attack.</summary>
    public bool ChoosesSide { get; init; }

    /// <summary>
    /// Whether the tutorial leads the player through the battle. Then the player can't choose a side, and the camera doesn't follow the battle.
    /// </summary>
    public bool IsGuided { get; init; }

    /// <summary>Whether the server proposes an opponent to raid. There is loot to win, and the player can ask for another opponent.</summary>
    public bool ServerProposesOpponent { get; init; }

    public bool CanLeaveBeforeStart { get; init; } = true;

    /// <summary>Whether the screen before the battle has a start button.</summary>
    public bool HasStartButton { get; init; } = true;

    // The opponent

    /// <summary>Whether the opponent is a player, or is described like one. Otherwise the opponent's name is a text id.</summary>
    public bool IsAgainstPlayer { get; init; }

    /// <summary>Text id of the name that is shown instead of the opponent's own; 0 for none.</summary>
    public int OpponentName { get; init; }

    /// <summary>Whether the screen of the battle shows the power that both players had at its start.</summary>
    public bool ShowsInitialPower { get; init; }

    /// <summary>Whether the opponent's power is hidden during the battle.</summary>
    public bool HidesOpponentPowerInBattle { get; init; }

    /// <summary>Returns the id of the hero whose portrait is shown instead of the opponent's. Null to show the opponent's own.</summary>
    public Func<int>? OpponentFace { get; init; }

    // The field

    /// <summary>Which of the player's points the battle changes: those for raids or those for the Peak Arena; null for neither.</summary>
    public EM_ARENA_TYPE? Arena { get; init; }

    /// <summary>Whether the battle has the view <see cref="E_ViewStatus.BATTLE_ARENA"/>. Other battles have the view BATTLE_A.</summary>
    public bool HasArenaView { get; init; }

    /// <summary>Id of the music, as <c>SoundController.PlayBackground</c> takes it.</summary>
    public int Music { get; init; } = 3;

    /// <summary>
    /// Whether the open panels stay open behind the screens of the battle. If the kind has an <see cref="OpenPreviousScreen"/>, they only stay open
    /// until the battle starts.
    /// </summary>
    public bool KeepsPanels { get; init; }

    /// <summary>Whether the attacked island is in the middle of the battlefield.</summary>
    public bool IsCentred { get; init; }

    /// <summary>Whether the target is an island of the expedition. It looks wild, and can be closed to attacks from some sides.</summary>
    public bool IsExpedition { get; init; }

    /// <summary>Model that surrounds the field, with its position and scale; null for none.</summary>
    public (int Model, Vector3 Position, float Size)? Backdrop { get; init; }

    /// <summary>Number of cells between the defender's island and each attacker's island, before the attackers' islands fly to the defender's.</summary>
    public int IslandDistance { get; init; } = 5;

    /// <summary>Whether the islands never overlap. In other battles, the edges of islands can overlap, because nobody builds there.</summary>
    public bool IslandsNeverOverlap { get; init; }

    // The battle

    public BattleSpeed Speed { get; init; }

    /// <summary>Whether the heroes are placed before the battle and then fight on their own, on a small field.</summary>
    public bool IsAutomatic { get; init; }

    /// <summary>Whether enemies land in several rounds.</summary>
    public bool HasRounds { get; init; }

    /// <summary>Whether the screen of the battle hides the space for loot. Nothing fills this space yet.</summary>
    public bool HidesLoot { get; init; }

    /// <summary>Whether heroes and monsters speak during the battle.</summary>
    public bool HasSpeech { get; init; }

    /// <summary>Whether the battle is only shown as a small picture in a panel.</summary>
    public bool IsInsidePanel { get; init; }

    /// <summary>Whether the player can leave without being asked to confirm, because nothing is lost.</summary>
    public bool IsForPractice { get; init; }

    /// <summary>Returns whether the player has to stay until the battle ends.</summary>
    public Func<bool> MustPlayerStay { get; init; } = static () => false;

    // The result

    /// <summary>Whether the result is always shown as a victory.</summary>
    public bool IsAlwaysShownAsVictory { get; init; }

    /// <summary>Whether a victory brings a reward box, as long as there is a free slot for it.</summary>
    public bool GivesRewardBox { get; init; }

    /// <summary>Whether a victory raises what the heroes earn in the expedition.</summary>
    public bool RaisesExpeditionIncome { get; init; }

    /// <summary>Whether the result has neither rewards nor the line for points.</summary>
    public bool HidesRewards { get; init; }

    /// <summary>Id of the item that is shown as the reward, whatever the battle has brought; 0 for none.</summary>
    public int Reward { get; init; }

    /// <summary>Returns the heading of a result that is shown as a victory; null for the usual "Victory".</summary>
    public Func<BattleMessageEnum.BattleEnd, string?> VictoryHeading { get; init; } = static _ => null;

    /// <summary>Returns the text below the result; empty for none. The second argument is the player's damage to the enemy's core.</summary>
    public Func<BattleMessageEnum.BattleEnd, long, string> ResultText { get; init; } = static (_, _) => "";

    /// <summary>Called with the server's result, to update the player's data.</summary>
    public Action<BattleMessageEnum.BattleEnd>? ResultReceived { get; init; }

    /// <summary>Called when the result is shown to the player.</summary>
    public Action<BattleMessageEnum.BattleEnd>? ResultShown { get; init; }

    /// <summary>Called when the player has closed the result and is back in the previous view.</summary>
    public Action<BattleMessageEnum.BattleEnd>? ResultClosed { get; init; }

    /// <summary>Opens the screen from which the player came, if it isn't open any more. The argument is the change of arena points.</summary>
    public Action<int>? OpenPreviousScreen { get; init; }

    /// <summary>Called when the player leaves before the start, to open the previous screen; null to use <see cref="OpenPreviousScreen"/>.</summary>
    public Action? LeftBeforeStart { get; init; }
}
