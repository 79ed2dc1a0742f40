using Vantor.Tests.Core;

namespace Vantor.Tests.Battle;

/// <summary>Tests the messages that are reused during a battle.</summary>
public sealed class MessageTests
{
    [Fact]
    public void Pooled_message_is_reused_after_its_delivery()
    {
        using var engine = new BareEngine();
        BattleMessageEnum.Clear();
        var first = Send();
        engine.RunFrame(0.1); // a message returns to the pool two frames after it was sent
        var second = Send();
        Assert.NotSame(first, second);
        engine.Pass(0.15); // three frames of 0.05 seconds, after which both messages can be reused
        Assert.Same(first, Send());
        BattleMessageEnum.Clear(); // empties the pool, to which the second message has returned
        Assert.NotSame(second, Send());

        static BattleMessageEnum.ArmyGetHit Send()
        {
            var message = BattleMessageEnum.Create<BattleMessageEnum.ArmyGetHit>();
            Assert.Null(message.resp); // a reused message has lost its callback
            message.OnResp(static _ => { });
            MessageBroker.Default.Publish(message);
            return message;
        }
    }
}
