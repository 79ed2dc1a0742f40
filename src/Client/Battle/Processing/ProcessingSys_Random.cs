using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Services;

namespace Vantor.Battle.Processing;

/// <summary>Draws values, the same ones on every device.</summary>
public sealed class ProcessingSys_Random : ProcessingSys<CompEvent_Random, Struct_Random>
{
    private const short _isWeighted = 1;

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
        var draw = new RandomController<float>(values, action.randomWeight ?? [], 1);
        Done(action, (action.eFunction == _isWeighted ? draw.WeightRandomExtract(_random) : draw.RandomExtract(_random))[0]);
    }
}
