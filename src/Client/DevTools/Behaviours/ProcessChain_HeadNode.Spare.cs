using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ProcessChain_HeadNode
{
    public string ChainDescriptor => Bev.Name;
}
