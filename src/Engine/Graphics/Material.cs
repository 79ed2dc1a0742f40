namespace Vantor.Engine;

/// <summary>A shader with its values.</summary>
public sealed class Material : ShaderValues
{
    private readonly HashSet<string> _keywords = [];
    private int? _queue;

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    public Material(Material source) : this(source.Shader)
    {
        Name = source.Name;
        CopyFrom(source);
        _queue = source._queue;
        _keywords.UnionWith(source._keywords);
    }

    public Shader Shader { get; set; }

    public Color Color
    {
        get => GetColor("_Color");
        set => SetColor("_Color", value);
    }

    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => SetTexture("_MainTex", value);
    }

    /// <summary>Lower queues are drawn first; 2,000 for solid things, 3,000 for transparent ones.</summary>
    public int RenderQueue
    {
        get => _queue ?? 2000;
        set => _queue = value;
    }

    public void EnableKeyword(string keyword) => _keywords.Add(keyword);

    public void DisableKeyword(string keyword) => _keywords.Remove(keyword);

    public bool IsKeywordEnabled(string keyword) => _keywords.Contains(keyword);
}
