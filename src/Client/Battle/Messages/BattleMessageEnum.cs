namespace Vantor.Battle;

/// <summary>Messages that session, scene and screens of a battle send each other by the <see cref="MessageBroker"/>.</summary>
public static partial class BattleMessageEnum
{
    public static T Create<T>() where T : BaseMsgReference, new() => new();
}
