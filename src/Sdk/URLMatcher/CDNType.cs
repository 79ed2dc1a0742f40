namespace Vantor.SDK;

/// <summary>The sources of the app configuration, in the order in which they are asked: the first one, the one that stands in for it, and another one.</summary>
internal enum CDNType
{
    Static,
    Dynamic,
    SND,
}
