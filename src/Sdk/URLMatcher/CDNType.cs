namespace Vantor.SDK;

/// <summary>The sources of the app configuration, in the order in which they are tried: the main one, its replacement, and another one.</summary>
internal enum CDNType
{
    Static,
    Dynamic,
    SND,
}
