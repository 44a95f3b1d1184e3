/*
 * Switches a sign and its animated child separately; binding must come first, since both switches
 * use the objects found there.
 */
#include "guild/matchday/FightSignView.h"

#include "ui/UIUtility.h"

void FightSignView::OnBindViewElement(engine::SceneObject& root)
{
    m_rootObj = &root;
    m_fightAnimation = UIUtility::Find(root, "Fighting");
}

void FightSignView::IsShow(bool isShown) const
{
    m_rootObj->SetActive(isShown);
}

void FightSignView::IsAnimationShow(bool isShown) const
{
    m_fightAnimation->SetActive(isShown);
}
