using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>A hero. He drops onto the field with an effect.</summary>
public class IdleModule_HeroBase : BaseIdleModule
{
    /// <param name="drops">At once, and not by a movement of his own.</param>
    public IdleModule_HeroBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs, bool drops = true) : base(markID, animator, bevs)
    {
        if (drops)
        {
            SetTrigger("_born");
        }
        Appear("HeroAppear");
    }

    protected void Appear(string effect) =>
        ShowBevEft(new BevCache(ChainOf(effect, BevID.Hero_Birth)), markID, [new(0, 0)], default, 1, hasPreBev: false);
}
