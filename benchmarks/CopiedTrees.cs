using Vantor.Game.RenderInstantiate;
using Vantor.Samples;

namespace Vantor.Benchmarks;

/// <summary>Creates a forest and a camera. The trees are copies of one model, which are drawn together.</summary>
internal static class CopiedTrees
{
    private const int _rowLength = 100;

    public static void Add(int count)
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(-120, 220, -120);
        camera.Transform.LookAt(new Vector3(100, 0, 100));
        camera.Far = 2000;
        var system = RenderInstantiateSystem.Instance;
        system.SetPropertyCollector(new ShaderPropertyCollector { serailizeableList = [new() { shaderName = "Lit" }] }); // the system only copies meshes whose shader is listed here
        var tree = ModelReader.FromFolder(Path.Combine(Content.Folder, "models")).Find("tree")!.Create();
        for (var i = 0; i < count; i++)
        {
            system.Instantiate(tree, new Vector3(i % _rowLength, 0, i / _rowLength) * 2, Quaternion.Identity);
        }
    }
}
