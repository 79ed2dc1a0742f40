using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Draws values, the same ones on every device.</summary>
public sealed class ProcessingSys_Random : ProcessingSys<CompEvent_Random, Struct_Random>
{
    private const short _isWeighted = 1;
    private const int _dice = 100;

    private readonly Comp_DataMgr? comp_Data = null;
    private Random? _random;

    protected override void Execute(in Struct_Random action)
    {
        if (action.randomSet is not { Count: > 0 } values)
        {
            Fail(action);
            return;
        }
        _random ??= new Random(comp_Data!.randomSeed);
        Done(action, action.eFunction == _isWeighted ? DrawWeighted(values, action.randomWeight ?? []) : values[_random.Next(values.Count)]);
    }

    /// <summary>Each value throws a dice, which counts as often as the value weighs. One without a weight weighs 1.</summary>
    private float DrawWeighted(List<float> values, List<int> weights)
    {
        var drawn = values[0];
        var highest = -1;
        for (var i = values.Count - 1; i >= 0; i--)
        {
            var score = _random!.Next(_dice) * (i < weights.Count ? Math.Max(weights[i], 0) : 1);
            (drawn, highest) = score > highest ? (values[i], score) : (drawn, highest);
        }
        return drawn;
    }
}
