using Google.Protobuf;
using R3;
using Vantor.Battle.Services;
using Vantor.Net;

namespace Vantor.Battle;

/// <content>Asking for a battle.</content>
public sealed partial class BattleScheduler
{
    /// <summary>A battle has been asked for. Until it is over, or has failed, no other is.</summary>
    private bool Requested;

    /// <param name="markIDs">Whom or what to attack, by the kind of battle.</param>
    public void RequestBattle(E_CombatType eCombatType, params int[] markIDs)
    {
        if (Requested)
        {
            return;
        }
        Requested = true;
        var kind = BattleKinds.Of(eCombatType);
        if (kind.Server(markIDs) is { } server)
        {
            Begin(server);
            if (kind.StartsWhenLoaded)
            {
                StartWhenLoaded();
            }
        }
        else if (kind.Request(markIDs) is { } request)
        {
            Send(request);
        }
    }

    private static void Send(IMessage message) => NetManager.GetInstance().SendMessage_ProtoBuf(message);

    private void Begin(BuiltInServer server)
    {
        builtInServer?.Dispose();
        builtInServer = server;
        server.Process_Request();
    }

    private void StartWhenLoaded() => MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Take(1).Subscribe(loaded =>
    {
        if (loaded.resp != 0)
        {
            Request_BattleStart(comp_DataMgr!.battleID, (int)E_Direction.Left, 0);
        }
    });
}
