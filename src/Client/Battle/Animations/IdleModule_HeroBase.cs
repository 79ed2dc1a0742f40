using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows a hero in the idle state, and before that how the hero appears on the field.</summary>
public class IdleModule_HeroBase : BaseIdleModule
{
    /// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
    /// <param name="drops">Whether the hero drops onto the field at once; false for heroes with an entrance animation of their own.</param>
    public IdleModule_HeroBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs, bool drops = true) : base(markID, animator, bevs)
    {
        if (drops)
        {
            SetTrigger("_born");
        }
        Appear("HeroAppear");
    }

    /// <summary>Plays the behaviour with which the hero appears.</summary>
    /// <param name="effect">Name of the effect in the animation table. If the hero has no such effect, a common behaviour is played.</param>
    protected void Appear(string effect) =>
        // Target 0 is no entity, but without a target nothing would be played.
        ShowBevEft(new BevCache(FindBehaviour(effect, BevID.Hero_Birth)), markID, targets: [new(id: 0, duration: 0)], targetPos: default, exSpd: 1, hasPreBev: false);
}
