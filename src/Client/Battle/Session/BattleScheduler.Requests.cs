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

    /// <summary>Whoever asks the server himself notes his battle here first, with ids for which nothing is sent.</summary>
    /// <param name="markIDs">Whom or what to attack, by the kind of battle.</param>
    public void RequestBattle(E_CombatType eCombatType, params int[] markIDs)
    {
        if (Requested)
        {
            return;
        }
        Requested = true;
        _answerDue = Time.Now + _answerTime;
        AwaitAnswer().Forget();
        var kind = BattleKinds.Of(eCombatType);
        if (kind.BuiltIn(markIDs) is { } record)
        {
            Begin(record);
        }
        else if (kind.Request(markIDs) is { } request)
        {
            Send(request);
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

    /// <summary>The game plays this battle with itself: a server for it hears the request.</summary>
    private void Begin(BaseMsgReference request)
    {
        EndOpenBattle(); // it would take the new server along
        Requested = true;
        switch (request)
        {
            case BattleMessageEnum.MSG_REQUEST_HEROSHOW show:
                Ask(new BuiltInServer_HeroShow(), show);
                break;
            case BattleMessageEnum.MSG_REQUEST_NEWCOMERGUIDE guide:
                Ask(new BuiltInServer_NewcomerGuide(), guide);
                break;
            case BattleMessageEnum.MSG_REQUEST_TRIAL trial:
                Ask(new BuiltInServer_Trial(), trial);
                break;
        }

        void Ask<T>(BuiltInServer server, T message)
        {
            builtInServer = server;
            MessageBroker.Default.Publish(message);
        }
    }
}
