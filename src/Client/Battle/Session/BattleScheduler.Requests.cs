using Vantor.Battle.Services;

namespace Vantor.Battle;

/// <content>The part that requests battles.</content>
public sealed partial class BattleScheduler
{
    /// <summary>Seconds in which the server has to announce a battle, and then to send its data.</summary>
    private const float _answerTimeout = 30;

    /// <summary>Whether a battle has been requested. There can't be another request until the battle is over or has failed.</summary>
    public bool Requested { get; private set; }

    /// <summary>The value of <see cref="Time.Now"/> at which the request is cancelled if the server hasn't answered.</summary>
    private double _answerDeadline;

    /// <summary>Requests a battle. Does nothing if the last requested battle isn't over yet.</summary>
    /// <param name="markIDs">
    /// The targets to attack. What the ids mean depends on the kind of battle. With an invalid id, nothing is sent, and no other battle can be
    /// requested for 30 seconds.
    /// </param>
    public void RequestBattle(E_CombatType eCombatType, params int[] markIDs)
    {
        if (Requested)
        {
            return;
        }
        Requested = true;
        _answerDeadline = Time.Now + _answerTimeout;
        CancelWithoutAnswer().Forget();
        var kind = BattleKinds.Of(eCombatType);
        if (kind.RequestToBuiltInServer(markIDs) is { } builtInRequest) // for a battle without the game server
        {
            StartBuiltIn(builtInRequest);
        }
        else if (kind.Request(markIDs) is { } request)
        {
            Send(request);
        }
    }

    /// <summary>Tells the player if the server is slow to answer the request, and cancels the request after the timeout.</summary>
    private async Task CancelWithoutAnswer()
    {
        const float slowSeconds = 6;
        var slowTime = Time.Now + slowSeconds;
        await Tasks.Until(() => !IsUnanswered() || Time.Now >= slowTime);
        if (IsUnanswered())
        {
            UIMgr.instance.OpenPanel<MessageInfo>().ShowMessage(Text(SharedTexts.ServerIsSlow)); // a toast would wait until the clouds open
        }
        await Tasks.Until(() => !IsUnanswered() || Time.Now >= _answerDeadline);
        if (IsUnanswered())
        {
            Log.Warning("the server hasn't answered the request for a battle");
            ErrorAndExitBattle();
        }

        bool IsUnanswered() => Requested && ECombatPhase == E_CombatPhase.Exit; // the phase is Exit as long as there is no battle
    }

    /// <summary>Starts a battle without the game server: creates a built-in server, which answers the request.</summary>
    private void StartBuiltIn(BaseMsgReference request)
    {
        EndOpenBattle(); // first, because the end of a battle also ends its built-in server
        Requested = true; // again, because the end of a battle resets it
        switch (request)
        {
            case BattleMessageEnum.MSG_REQUEST_HEROSHOW show:
                StartServer(new BuiltInServer_HeroShow(), show);
                break;
            case BattleMessageEnum.MSG_REQUEST_NEWCOMERGUIDE guide:
                StartServer(new BuiltInServer_NewcomerGuide(), guide);
                break;
            case BattleMessageEnum.MSG_REQUEST_TRIAL trial:
                StartServer(new BuiltInServer_Trial(), trial);
                break;
        }

        void StartServer<T>(BuiltInServer server, T message)
        {
            builtInServer = server;
            MessageBroker.Default.Publish(message);
        }
    }
}
