using Vantor.Battle.Services;

namespace Vantor.Battle;

/// <content>Asking for a battle.</content>
public sealed partial class BattleScheduler
{
    /// <summary>Seconds that the server has to announce a battle.</summary>
    private const float _answerTime = 30;

    /// <summary>A battle has been asked for. Until it is over, or has failed, no other is.</summary>
    public bool Requested { get; private set; }

    /// <summary>By the game's time.</summary>
    private double _answerDue;

    /// <param name="markIDs">Whom or what to attack, by the kind of battle.</param>
    public void RequestBattle(E_CombatType eCombatType, params int[] markIDs)
    {
        if (Requested)
        {
            return;
        }
        var kind = BattleKinds.Of(eCombatType);
        if (kind.Server(markIDs) is { } server)
        {
            Requested = true;
            Begin(server);
        }
        else if (kind.Request(markIDs) is { } request && Send(request))
        {
            Requested = true;
            _answerDue = Time.Now + _answerTime;
            AwaitAnswer().Forget();
        }
    }

    /// <summary>Who gets no answer isn't left behind clouds.</summary>
    private async Task AwaitAnswer()
    {
        await Tasks.Until(() => !Requested || ECombatPhase != E_CombatPhase.Exit || Time.Now >= _answerDue);
        if (Requested && ECombatPhase == E_CombatPhase.Exit)
        {
            Log.Warning("the server hasn't answered the request for a battle");
            ErrorAndExitBattle();
        }
    }

    private void Begin(BuiltInServer server)
    {
        builtInServer?.Dispose();
        builtInServer = server;
        server.Process_Request();
    }
}
