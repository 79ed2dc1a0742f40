using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Where behaviours begin and end there is nothing to do but to say so.</summary>
public sealed class ProcessingSys_Start_End : ProcessingSys<CompEvent_EndOver, Struct_EndOver>
{
    private static readonly Step<Struct_StartUp> _begin = static (ref action) =>
    {
        Done(action);
        return false;
    };

    private readonly EntityFilter<CompEvent_StartUp>? _beginnings = null;

    public override void Run()
    {
        Run(_beginnings!, _begin);
        base.Run();
    }

    protected override void Execute(in Struct_EndOver action) => Done(action);
}
