using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A group's tile in <see cref="SelectSubGroupPopup"/>.</summary>
public sealed class SubGroupView : Component
{
    public required RawImage groupImage;
    public required Label groupNameText;

    /// <summary>Marks the group that was chosen before.</summary>
    public required SceneObject selectedObject;

    public void Set(WWWFile.DownloadPath? groupPath, string groupName, bool isSelected)
    {
        URLsControl.SetCdnTexture(groupImage, groupPath, autoEnabled: true);
        groupNameText.Text = groupName;
        selectedObject.Active = isSelected;
    }
}
