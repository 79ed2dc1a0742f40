using Vantor.Tests.Core;

namespace Vantor.Tests.Battle;

public sealed class MessageTests
{
    [Fact]
    public void A_message_from_the_pool_is_used_again_once_everybody_has_heard_it()
    {
        using var bare = new Bare();
        BattleMessageEnum.Clear();
        var first = Send();
        bare.Pass(0.1);
        var second = Send();
        Assert.NotSame(first, second);
        bare.PassInSteps(0.15);
        Assert.Same(first, Send());
        BattleMessageEnum.Clear();
        Assert.NotSame(second, Send());

        static BattleMessageEnum.ArmyGetHit Send()
        {
            var message = BattleMessageEnum.Create<BattleMessageEnum.ArmyGetHit>();
            Assert.Null(message.resp);
            message.OnResp(static _ => { });
            MessageBroker.Default.Publish(message);
            return message;
        }
    }
}
