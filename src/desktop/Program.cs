using Glimmerix.Desktop;

return args switch
{
    ["pictures", .. var names] => PictureRun.Take(names),
    _ => 0,
};
