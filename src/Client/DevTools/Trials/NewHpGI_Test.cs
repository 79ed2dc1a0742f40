/*
 * Makes the copies from the template in one pass when the component starts, and gives random
 * values to the copies only.
 */
using Vantor.Battle.Widgets;

namespace Vantor.DevTools.Trials;

/// <summary>Shows a health bar from battles, and a hundred copies with random values.</summary>
public sealed class NewHpGI_Test : Component
{
    public SceneObject template = null!;

    protected override void Started()
    {
        const int copies = 100;
        const float distance = 0.8f;
        // Stops at 1, not 0, so the nearest copy is 0.8 below the template's place.
        for (var i = copies; i > 0; i--)
        {
            var copy = SceneObject.Instantiate(template, Transform);
            copy.SetActive(true);
            copy.Transform.Position -= new Vector3(0, distance * i, 0);
            copy.GetComponent<PowerBarRenderer>().IfThere(static bar =>
            {
                // From 300 to 6999, so the bound for currentValue is always positive.
                bar.totalValue = Random.Shared.Next(300, 7000);
                bar.currentValue = Random.Shared.NextInt64(bar.totalValue);
            });
        }
        template.SetActive(true);
    }
}
