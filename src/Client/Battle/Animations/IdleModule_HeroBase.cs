using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows a hero in the idle state, and before that how the hero appears on the field.</summary>
public class IdleModule_HeroBase : BaseIdleModule
{
    /// <param name="bevs">The entity's entries in the animation table, by name, such as "Eft_Destroy". Each has a behaviour.</param>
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
    /// <param name="entry">Name of the behaviour in the animation table. If the hero has none, a common one is played.</param>
    protected void Appear(string entry) =>
        // Target 0 is no entity, but without a target nothing would be played.
        ShowBevEft(new BevCache(FindBehaviour(entry, BevID.Hero_Birth)), markID, targets: [new(id: 0, duration: 0)], targetPos: default, exSpd: 1, hasPreBev: false);
}
