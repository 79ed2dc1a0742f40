using Vantor.ContentBuilder;
using Vantor.Engine;

ComponentTypes.AreAllLoaded = false; // the game's components aren't loaded here, so an unknown component in a file is no error
return args switch
{
    ["preview", .. var rest] => Preview.Run(rest),
    ["check", var content] => ContentCheck.Run(content),
    ["pack", var content, var output] => Packer.Run(content, packer => packer.Pack(output)),
    ["name", var content, var file] => Packer.Run(content, packer => packer.WriteAssetNames(file)),
    ["key", var file] => SigningKey.Create(file),
    ["sign", var folder, var key] => SigningKey.Sign(folder, key),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine(Preview.Usage);
    Console.Error.WriteLine(ContentCheck.Usage);
    Console.Error.WriteLine(Packer.Usage);
    Console.Error.WriteLine(SigningKey.Usage);
    return 2;
}
