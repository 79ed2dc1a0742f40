namespace Vantor.SDK;

/// <summary>
/// Parley, the publisher's help desk, which only phones can show. The methods are in ParleyHybridHelper.Spare.cs; nothing calls them yet.
/// </summary>
public sealed partial class ParleyHybridHelper
{
    public static ParleyHybridHelper ShareInstance => Shared.Of<ParleyHybridHelper>();
}
