using R3;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows a hero in the idle state. The hero's own entrance animation comes first, as soon as the battle is visible.</summary>
public sealed class IdleModule_HeroWithBorn : IdleModule_HeroBase
{
    private readonly IDisposable bornMsgDisposable;

    /// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
    public IdleModule_HeroWithBorn(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs, drops: false)
    {
        // Instead of dropping onto the field at once, the hero plays the entrance animation when the battle is visible.
        bornMsgDisposable = MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Take(1).Subscribe(_ => SetTrigger("_born"));
        Appear("Eft_HeroShow");
    }

    public override void Dispose()
    {
        bornMsgDisposable.Dispose();
        base.Dispose();
    }
}
