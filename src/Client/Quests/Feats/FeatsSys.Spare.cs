using AccountMsg;

namespace Vantor.Sys.Quest;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FeatsSys
{
    public ST_FEATS_DATA? GetFeatsData() => FeatsData;
}
